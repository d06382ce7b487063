using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class PictureTests
{
    [Fact]
    public void Pictures()
    {
        using var table = new VortawingTable();
        table.Game.Run(1);
        table.Save("start");
        table.Start();
        for (var i = 1; i <= 24; i++)
        {
            table.Fly(1.5f);
            table.Save($"{i:00}");
        }
    }
}
