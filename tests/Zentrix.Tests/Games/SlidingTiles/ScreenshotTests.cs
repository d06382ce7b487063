/*
 * Saves three pictures of a nearly full board for each language: after a wait without a move, just
 * after four moves, and at the end. The language must be set before Start, which finds buttons by
 * their translated text.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        // The two zeros are the only empty cells, and no two tiles are equal, so none can merge at
        // first.
        using var fixture = new SlidingTilesFixture(new(seed: 3, 2, 4, 8, 16, 256, 128, 64, 32, 512, 1024, 2048, 4096, 0, 0, 16384, 65536));
        Translations.Language = language;
        fixture.Start();
        Save("hint", 4.5);
        fixture.Play(4);
        Save("record", 0.1);
        fixture.Play();
        Save("end", 0.6);

        void Save(string name, double after)
        {
            fixture.Game.Run(after);
            fixture.Game.SavePicture(TestSession.PathOfScreenshot($"sliding-tiles-{name}-{language}"));
        }
    }
}
