/*
 * Saves pictures of the hint, the record and the end of a sliding-tiles game in each language. All
 * three come from one game on a prepared board, so each continues where the last one stopped.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        using var table = new SlidingTilesFixture(new(seed: 3, 2, 4, 8, 16, 256, 128, 64, 32, 512, 1024, 2048, 4096, 0, 0, 16384, 65536));
        Translations.Language = language;
        table.Start();
        Save("hint", 4.5);
        table.Play(4);
        Save("record", 0.1);
        table.Play();
        Save("end", 0.6);

        void Save(string name, double after)
        {
            table.Game.Run(after);
            table.Game.SavePicture(TestSession.PathOf($"sliding-tiles-{name}-{language}"));
        }
    }
}
