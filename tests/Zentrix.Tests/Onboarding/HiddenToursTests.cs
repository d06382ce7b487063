/*
 * Starts the whole product against a local server and enters each tour through a developer console
 * command, judging it by the text on the screen. xUnit creates the class anew for every test case,
 * so each case gets its own server and a fresh start, and Dispose ends it.
 */
using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Onboarding;

/// <summary>Walks the tours that only developers can start.</summary>
public sealed class HiddenToursTests : IDisposable
{
    readonly OnlineGame _online = new();

    public HiddenToursTests()
    {
        Product.Start(new(_online.Url));
        // Commands wait until the loading screen exists and is hidden; a missing screen doesn't
        // count as loaded.
        _online.Until(() => App.Scenes.Top.Find<LoadingScreen>() is { IsVisible: false });
    }

    [Theory]
    [InlineData("Withdrawal", "Your winnings live here")]
    [InlineData("DailyQuest", "Play 3 games, get $1")]
    [InlineData("Challenges", "Challenges are on")]
    [InlineData("Rounds", "Stage 1")]
    [InlineData("VariantB", "Combo")]
    public void Each_begins(string tour, string text)
    {
        DeveloperConsole.Run($"command Tour {tour}");
        _online.Until(() => _online.Game.Sees(text));
    }

    [Fact]
    public void The_second_first_game_pays_cash()
    {
        DeveloperConsole.Run("command Tour FakeGame");
        _online.Until(() => App.Scenes.Top.Find<GameHost>() is not null);
        App.Scenes.Top.Find<GameHost>()!.AddPoints(1000);
        App.Scenes.Top.Find<GameHost>()!.End();
        _online.Until(() => _online.Game.Sees("Submit score"));
        _online.Game.Run(1);
        _online.Game.Tap("Submit score");
        // Seeing one of the three amounts is enough, so the test doesn't depend on which of them
        // is paid.
        _online.Until(() => new[] { "3.30", "3.20", "3.10" }.Any(_online.Game.Sees));
    }

    public void Dispose() => _online.Dispose();
}
