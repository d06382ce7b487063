using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.DevTools;

/// <summary>Runs the tutorials that only developers can start.</summary>
public sealed class DevTutorialsTests : IDisposable
{
    readonly OnlineGame _online = new();

    public DevTutorialsTests()
    {
        Product.Start(new(_online.Url));
        _online.WaitUntil(() => App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false });
    }

    [Theory]
    [InlineData("Withdrawal", "Your winnings live here")]
    [InlineData("DailyQuest", "Play 3 games, get $1")]
    [InlineData("Challenges", "Challenges are on")]
    [InlineData("Rounds", "Stage 1")]
    [InlineData("VariantB", "Combo")]
    public void Each_tutorial_starts(string name, string text)
    {
        DeveloperConsole.Run($"command Tutorial {name}");
        _online.WaitUntil(() => _online.Game.Sees(text));
    }

    [Fact]
    public void The_FakeGame_tutorial_ends_with_cash_prizes()
    {
        DeveloperConsole.Run("command Tutorial FakeGame");
        _online.ClickThrough(() => new[] { "3.30", "3.20", "3.10" }.Any(_online.Game.Sees));
    }

    [Fact]
    public void Onboarding_variant_B_leads_through_two_tournaments_to_a_new_level()
    {
        DeveloperConsole.Run("command Tutorial VariantB");
        ClickThroughTutorial(() => Sees("Level up!"));
        Assert.Equal(3, _online.GamesPlayed);
    }

    [Fact]
    public void The_quest_pays_after_three_games()
    {
        // Before the tutorial has opened, the clicks would press buttons of the menu.
        DeveloperConsole.Run("command Tutorial DailyQuest");
        _online.WaitUntil(() => Sees("Play 3 games, get $1"));
        ClickThroughTutorial(() => _online.GamesPlayed == 3 && Sees("Play again"));
        DeveloperConsole.Run("command Tutorial DailyQuest");
        _online.WaitUntil(() => Sees("$1 for you"));
        _online.Game.Run(1);
        _online.Game.Tap("Continue");
        _online.WaitUntil(() => Sees("Your winnings live here"));
        Assert.True(Sees("$4.00"), "The gift of the start, and the reward");
    }

    void ClickThroughTutorial(Func<bool> condition) => _online.ClickThrough(() =>
    {
        if (Sees("Next free entry in")) _online.Game.Time.Advance(60);
        return condition();
    }, "Understood", "That's me", "Play again", "Continue", "Rivals and prizes await", "Not now", "Free", "Play");

    bool Sees(string text) => _online.Game.Sees(text);

    public void Dispose() => _online.Dispose();
}
