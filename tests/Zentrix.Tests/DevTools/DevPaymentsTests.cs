using LocalServer;
using Velkor.Engine.Platform;
using Velkor.Framework.Console;
using Velkor.Zentrix.Net;
using Zentrix.Tests.Net;
using Zentrix.Tests.Shop;

namespace Zentrix.Tests.DevTools;

public sealed class DevPaymentsTests
{
    [Theory]
    [InlineData(DeviceKind.IPhone, "app-store-purchase", false)]
    [InlineData(DeviceKind.Android, "google-play-purchase", false)]
    [InlineData(DeviceKind.IPhone, "debug-purchase", true)]
    public void An_app_store_purchase_is_delivered_only_once_even_after_a_restart(DeviceKind device, string path, bool isEditor)
    {
        using var online = new OnlineGame();
        var fixture = Start(null);
        var player = fixture.Player;
        var before = fixture.ServerBalance;
        online.Faults.Always($"shop/iap/{path}", Fault.LoseResponse);
        DeveloperConsole.Run("command Buy tokens_5");
        online.WaitUntil(() => fixture.Sees("Try again"));
        fixture.Dispose();
        online.Restart();
        online.Faults.Clear();

        // The next purchase first completes the one that is still pending in the store.
        fixture = Start(player);
        DeveloperConsole.Run("command Buy tokens_5");
        online.WaitUntil(() => fixture.Sees("Deposit complete"));
        Assert.Equal((before.Cash + 10, before.Bonus, before.Gems + 200), fixture.ServerBalance);
        online.WaitUntil(() => fixture.ShownBalance == fixture.ServerBalance);
        fixture.Dispose();

        WalletFixture Start(AuthenticationData? player)
        {
            (online.Game.Device.Kind, online.Game.Device.IsDevelopmentEditor) = (device, isEditor);
            return new(online, player);
        }
    }
}
