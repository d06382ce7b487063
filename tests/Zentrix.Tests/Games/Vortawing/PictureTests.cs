using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class PictureTests : IDisposable
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    [InlineData("Portuguese")]
    public void Pictures(string language)
    {
        using (var first = new VortawingTable(isFirstGame: true))
        {
            first.Start();
            Translations.Language = language;
            first.Game.Run(2);
            Save(first, "first-flight");
        }

        Translations.Language = "English";
        using var table = new VortawingTable(seed: 3);
        table.Start();
        Translations.Language = language;
        table.Fly(49);
        Save(table, "rockets");
        table.Crash();
        table.Game.Run(0.6);
        Save(table, "crash");
        table.Game.Run(3);
        Save(table, "over");

        void Save(VortawingTable shown, string name) => shown.Game.SavePicture(TestSession.PathOf($"vortawing-{name}-{language}"));
    }

    public void Dispose() => Translations.Language = "English";
}
