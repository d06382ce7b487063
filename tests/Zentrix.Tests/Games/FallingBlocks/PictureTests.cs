/*
 * Saves two pictures per language from the same seeded game: one after a held piece and three
 * cleared rows, and one shortly after the tower has reached the top.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.FallingBlocks;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        using var table = new FallingBlocksFixture(new(seed: 3));
        Translations.Language = language;
        table.Play(6);
        table.Tower.Hold();
        while (table.Tower.RowsCleared < 3) table.Play(1);
        Save("rows", 0);
        // Nobody steers now, so the pieces pile up where they appear and the game ends soon.
        while (!table.Tower.IsOver)
        {
            table.Tower.Drop();
            table.Game.Run(0.1);
        }

        Save("end", 0.6);

        void Save(string name, double after)
        {
            table.Game.Run(after);
            table.Game.SavePicture(TestSession.PathOf($"falling-blocks-{name}-{language}"));
        }
    }
}
