using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Startup.Loading;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Startup;

public sealed class StartupTests
{
    [Fact]
    public void A_new_guest_gets_past_the_loading_screen()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.Until(() => App.Scenes.Top.Find<LoadingScreenView>() is { } loading && loading.LoadingScreenFadeGroup.Alpha == 0);
        online.Game.SavePicture("/tmp/zx/start.png");
    }
}
