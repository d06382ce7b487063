/*
 * Saves a picture of the battle after twelve seconds of play and one of the defeat, for each
 * language. The language is set before Start, which taps translated labels.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.TankGame;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        using var table = new TanksFixture(new(seed: 3));
        Translations.Language = language;
        table.Start();
        table.Play(12);
        Save("battle", 0);
        table.Play();
        Save("defeat", 0.6);

        void Save(string name, double after)
        {
            table.Game.Run(after);
            table.Game.SavePicture(TestSession.PathOf($"tanks-{name}-{language}"));
        }
    }
}
