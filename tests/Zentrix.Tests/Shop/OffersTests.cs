using Velkor.Engine.Platform;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

public sealed class OffersTests
{
    [Fact]
    public void The_offer_comes_once_a_day_after_the_first_games_and_holds_nothing_up()
    {
        using var online = new OnlineGame();
        using var run = new WalletFixture(online);
        run.Page.Session.Player.GamesCount.Value = 2;
        Assert.False(IsOffered());
        run.Page.Session.Player.GamesCount.Value = 3;
        Assert.True(IsOffered());
        Assert.False(IsOffered());
        online.Game.Time.Advance(24 * 60 * 60);
        Assert.True(IsOffered());

        bool IsOffered()
        {
            var step = run.Offers.ShowStartOfferAsync();
            online.Game.Run(0.5);
            var screen = run.Page.Root.Find<OfferScreen>();
            Assert.Equal(screen is null, step.IsCompleted);
            // The menu does the same when it opens another page.
            screen?.Close();
            online.Game.Run(0.5);
            Assert.True(step.IsCompleted);
            return screen is not null;
        }
    }

    [Fact]
    public void Without_a_shop_there_is_only_the_way_to_withdraw()
    {
        using var online = new OnlineGame();
        online.Game.Device.Kind = DeviceKind.Android;
        using var run = new WalletFixture(online);
        Assert.False(PlayerShop.IsAvailable);
        Assert.Null(run.Offers.Active.Value);
        Assert.False(run.Sees("Deposit"));
        Assert.True(run.Sees("Add your email"));
        run.Page.Save("wallet-without-shop");

        run.Tap("Add your email");
        online.WaitUntil(() => run.Sees("Withdraw cash"));
        run.Page.Save("wallet-withdraw");
    }
}
