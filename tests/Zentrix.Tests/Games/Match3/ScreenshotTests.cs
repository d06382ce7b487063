/*
 * Saves Match-3 screens in each language for viewing, by steering real games to the moments worth
 * showing. The tutorial game is disposed before the second game starts, and that one runs from its
 * goal through a bomb swap to the end of time. The static methods at the end build single panels
 * with sample values.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Games.Match3.Tutorial;

namespace Zentrix.Tests.Games.Match3;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        using (var tutorial = new Match3Fixture(isFirstGame: true))
        {
            Translations.Language = language;
            tutorial.WaitUntilReady();
            Save(tutorial, "lesson", 0.8);
        }

        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        Translations.Language = language;
        fixture.Game.Run(2);
        Save(fixture, "goal", 0);
        fixture.WaitUntilReady();
        fixture.Drag(new(3, 4), new(3, 3));
        Save(fixture, "bomb", 0.3);
        Save(fixture, "extra-move", 0.3);
        fixture.WaitUntilReady();
        // The host's callback is invoked directly, so the picture needs no wait for the clock.
        fixture.Match.Host.TimeIsUp!();
        Save(fixture, "time-is-up", 0.5);

        // Runs the given game first, so a delay of 0 saves the state that the previous call left.
        void Save(Match3Fixture shown, string name, double after)
        {
            shown.Game.Run(after);
            shown.Game.SavePicture(TestSession.PathOfScreenshot($"match3-{name}-{language}"));
        }
    }

    // The examples for EveryScreenTests.
    static GoalCard Goal() => new(TileColor.Green);

    static TargetScreen Target() => new(new(BoosterType.Magnet, TileColor.Blue, 15));

    static TutorialStepScreen Lesson(TestSession test) => new(new GameHost(test.Session, new(GameType.Match3)), "Match3/Lesson.Magnet", []);
}
