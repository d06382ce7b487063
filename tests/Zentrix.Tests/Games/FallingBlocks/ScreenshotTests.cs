/*
 * Plays the same seeded game in each language and saves it at two moments: with a piece on hold
 * and three rows cleared, and 0.6 seconds after unsteered drops have filled the tower to the top.
 * The language is part of each picture's name.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.FallingBlocks;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        using var fixture = new FallingBlocksFixture(new(seed: 3));
        Translations.Language = language;
        fixture.Play(6);
        fixture.Tower.Hold();
        while (fixture.Tower.RowsCleared < 3) fixture.Play(1);
        Save("rows", 0);
        while (!fixture.Tower.IsOver)
        {
            fixture.Tower.Drop();
            fixture.Game.Run(0.1);
        }

        Save("end", 0.6);

        void Save(string name, double after)
        {
            fixture.Game.Run(after);
            fixture.Game.SavePicture(TestSession.PathOfScreenshot($"falling-blocks-{name}-{language}"));
        }
    }
}
