using System.Numerics;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks.Tutorial;

namespace Zentrix.Tests.Games.Blocks;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        using (var tutorial = new BlocksFixture(tutorial: true))
        {
            Translations.Language = language;
            Save(tutorial, "lesson", 1.3);
            for (var wave = 0; wave < 3; wave++)
            {
                tutorial.Player.Drop(tutorial.Player.Figures.Single(), new(3, 3));
                tutorial.Player.Run(1);
            }

            Save(tutorial, "tutorial-over", 2);
        }

        using var fixture = new BlocksFixture();
        Translations.Language = language;
        fixture.Fill("######../######../######../######../######..");
        fixture.Give("Square2", "Line3", "Corner5");
        fixture.Player.Hold(fixture.Player.Figures.First(), new(6, 1));
        // Players hold a figure slightly beside its cells.
        App.Pointer.Move(App.Pointer.Position + new Vector2(-38, 34));
        Save(fixture, "preview", 0.1);
        fixture.Player.LetGo();
        Save(fixture, "clear", 0.2);
        Save(fixture, "praise", 0.6);
        fixture.Fill(string.Join('/', Enumerable.Repeat("#.#.#.#./.#.#.#.#", 4)));
        fixture.Give("Dot", "Square2", "Line3");
        fixture.Player.Drop(fixture.Player.Figures.First(), new(7, 7));
        Save(fixture, "no-space", 0.8);
        Save(fixture, "cleared", 1.2);
        fixture.EndTime();
        Save(fixture, "time-is-up", 0.5);
        Save(fixture, "over", 3);

        void Save(BlocksFixture shown, string name, double after)
        {
            shown.Player.Run(after);
            shown.Game.SavePicture(TestSession.PathOfScreenshot($"blocks-{name}-{language}"));
        }
    }

    // An example for EveryScreenTests.
    static TutorialOverScreen TutorialOver(TestSession test) => new(new GameHost(test.Session, new(GameType.Blocks)));
}
