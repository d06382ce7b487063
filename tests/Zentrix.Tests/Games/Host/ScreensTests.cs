/*
 * Takes pictures of the host's screens in several languages, following one game from its start to
 * its result. The static methods below the test build single screens with fixed sample values,
 * without playing a game first.
 */
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Games.Host;

namespace Zentrix.Tests.Games.Host;

public sealed class ScreensTests
{
    [Theory]
    [InlineData("English", false)]
    [InlineData("Russian", true)]
    [InlineData("Portuguese", false)]
    public void The_screens_around_a_game_show_no_untranslated_terms(string language, bool isForAds)
    {
        using var game = new HostedGame(
            new() { Seconds = 63, FreePauses = 3, PausePenalty = 500 },
            host =>
            {
                host.GameRoot.Add(new Image { Picture = GameType.Blocks.Cover, Fit = PictureFit.Cover });
                // With this empty handler, the end of the time does not end the game, so the test
                // decides when to call End.
                host.TimeIsUp = () => { };
            },
            isForAds);
        Translations.Language = language;
        Save("start", 0.5);
        game.WaitUntilUnpaused();
        game.Host.StartClock();
        game.Host.AddPoints(48210);
        Save("minute-left", 3);
        game.PressEscape();
        Save("pause", 1);
        game.PressEscape();
        Save("resume", 1.5);
        // The delays add up on the game's clock: 63 seconds less 3 show the minute warning. The
        // countdown uses 1.5 before its picture and the rest within these 29, leaving 29.5.
        // Another 23.6 leave 5.9.
        Save("half-minute-left", 29);
        Save("last-seconds", 23.6);
        game.Run(10);
        game.Host.End();
        Save("counting", 0.3);
        Save("over", 1);

        void Save(string name, double after) => game.Test.SaveScreenshot($"host-{name}-{language}", after);
    }

    // The examples for EveryScreenTests.
    static GameHost Host(TestSession test) => new(test.Session, new(GameType.Blocks));

    static PauseScreen Pause(TestSession test) => new(test.Session, GameType.Blocks, new(false, 0), new(true, 100), () => 48210);

    static EndGameScreen EndGame() => new(48210);

    static GameOverScreen GameOver() =>
        new("GameOver.TimeIsUp", 48210, [("Blocks/Story.Lines", "34"), ("Blocks/Story.Combo", "x14")], isBest: true, isVictory: false, isForAds: false);

    /// <summary>
    /// The countdown shows its numbers only once it runs, so it is started here with nothing to do
    /// at its end.
    /// </summary>
    static ResumeCountdown Resume(TestSession test)
    {
        var countdown = new ResumeCountdown(Host(test));
        countdown.Run(() => { });
        return countdown;
    }

    static StartScreen Start() => new(GameType.Blocks, () => 0);

    static GameHelpScreen Help() => new(GameType.Blocks);
}
