/*
 * Plays two Match-3 games in each language and saves a picture at chosen moments. A first game
 * supplies the lesson, then a game on a bomb layout supplies the goal, the blast, the extra move
 * and the end of time. No picture is compared with anything, so the test fails only if something
 * throws.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Games.Match3.Tutorial;

namespace Zentrix.Tests.Games.Match3;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        using (var lessons = new Match3Fixture(isFirstGame: true))
        {
            Translations.Language = language;
            lessons.Await();
            Save(lessons, "lesson", 0.8);
        }

        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        Translations.Language = language;
        table.Game.Run(2);
        Save(table, "goal", 0);
        table.Await();
        table.Drag(new(3, 4), new(3, 3));
        Save(table, "bomb", 0.3);
        Save(table, "extra-move", 0.3);
        table.Await();
        table.Match.Host.TimeIsUp!();
        Save(table, "time-is-up", 0.5);

        // The delays add up because the game keeps running between pictures: 0.3 and then 0.3 put
        // "extra-move" 0.6 after the drag.
        void Save(Match3Fixture shown, string name, double after)
        {
            shown.Game.Run(after);
            shown.Game.SavePicture(TestSession.PathOf($"match3-{name}-{language}"));
        }
    }

    static GoalCard Goal() => new(BlockColor.Green);

    static TargetScreen Target() => new(new(BoosterType.Magnet, BlockColor.Blue, 15));

    static TutorialStepScreen Lesson(TestSession page) => new(new GameHost(page.Session, new(GameType.Match3)), "Match3/Lesson.Magnet", []);
}
