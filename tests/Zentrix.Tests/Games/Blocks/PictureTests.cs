using System.Numerics;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks.Tutorial;

namespace Zentrix.Tests.Games.Blocks;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        using (var lessons = new BlocksFixture(tutorial: true))
        {
            Translations.Language = language;
            Save(lessons, "lesson", 1.3);
            for (var lesson = 0; lesson < 3; lesson++)
            {
                lessons.Player.Drop(lessons.Player.Figures.Single(), new(3, 3));
                lessons.Player.Run(1);
            }

            Save(lessons, "lessons-over", 2);
        }

        using var table = new BlocksFixture();
        Translations.Language = language;
        table.Fill("######../######../######../######../######..");
        table.Give("Square2", "Line3", "Corner5");
        table.Player.Hold(table.Player.Figures.First(), new(6, 1));
        // Not quite on its cells, as people hold it.
        App.Pointer.Move(App.Pointer.Position + new Vector2(-38, 34));
        Save(table, "preview", 0.1);
        table.Player.LetGo();
        Save(table, "clear", 0.2);
        Save(table, "praise", 0.6);
        table.Fill(string.Join('/', Enumerable.Repeat("#.#.#.#./.#.#.#.#", 4)));
        table.Give("Dot", "Square2", "Line3");
        table.Player.Drop(table.Player.Figures.First(), new(7, 7));
        Save(table, "no-space", 0.8);
        Save(table, "cleared", 1.2);
        table.EndTime();
        Save(table, "time-is-up", 0.5);
        Save(table, "over", 3);

        void Save(BlocksFixture shown, string name, double after)
        {
            shown.Player.Run(after);
            shown.Game.SavePicture(TestSession.PathOf($"blocks-{name}-{language}"));
        }
    }

    static TutorialOverScreen TutorialOver(TestSession page) => new(new GameHost(page.Session, new(GameType.Blocks)));
}
