using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Games.TankGame;

public sealed class PictureTests : IDisposable
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    [InlineData("Portuguese")]
    public void Pictures(string language)
    {
        using var table = new TanksTable(seed: 3);
        Translations.Language = language;
        Save("start", 0.5);
        table.Game.Tap(Kit.Translate("Universal.Play"));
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

    public void Dispose() => Translations.Language = "English";
}
