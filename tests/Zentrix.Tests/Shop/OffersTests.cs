/*
 * Checks when the special offer is shown, how its popup and icon lead to a purchase, and what the
 * wallet shows without a shop. The tests build a WalletFixture on an OnlineGame, which runs the
 * game's time, and look for screens under the session's root. Reaching PurchaseMethodScreen counts
 * as having started to buy.
 */
using Velkor.Engine.Platform;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

public sealed class OffersTests
{
    [Fact]
    public void The_offer_appears_once_a_day_after_the_first_games_and_blocks_no_popups()
    {
        using var online = new OnlineGame();
        using var fixture = new WalletFixture(online);
        // Two games are not enough, three are. The offer then stays away until a day has passed.
        fixture.Test.Session.Player.GamesCount.Value = 2;
        Assert.False(IsOffered());
        fixture.Test.Session.Player.GamesCount.Value = 3;
        Assert.True(IsOffered());
        Assert.False(IsOffered());
        online.Game.Time.Advance(24 * 60 * 60);
        Assert.True(IsOffered());

        // Asks for the offer and closes it if it came. The step has to be complete at once when
        // nothing is shown, and otherwise as soon as the screen is closed; a step that stayed open
        // would hold up the popups after it.
        bool IsOffered()
        {
            var step = fixture.Offers.ShowIfDueAsync();
            online.Game.Run(0.5);
            var screen = fixture.Test.Root.Find<OfferScreen>();
            Assert.Equal(screen is null, step.IsCompleted);
            // The menu does the same when it opens another page.
            screen?.Close();
            online.Game.Run(0.5);
            Assert.True(step.IsCompleted);
            return screen is not null;
        }
    }

    [Fact]
    public void A_press_meant_for_the_previous_popup_buys_nothing()
    {
        using var online = new OnlineGame();
        using var fixture = new WalletFixture(online);
        _ = fixture.Offers.ShowAsync();
        // At 0.4 the popup still ignores presses, so the offer stays open; the same button works
        // after another 1.
        online.Game.Run(0.4);
        var buy = fixture.Test.Root.Find<OfferScreen>()!.Node.FindAll<Button>().Single(button => button.Node.Name == "Buy");
        online.Game.Tap(buy);
        Assert.NotNull(fixture.Test.Root.Find<OfferScreen>());
        online.Game.Run(1);
        online.Game.Tap(buy);
        Assert.NotNull(fixture.Test.Root.Find<PurchaseMethodScreen>());
    }

    [Fact]
    public void The_player_can_buy_a_requested_offer_at_once()
    {
        using var online = new OnlineGame();
        using var fixture = new WalletFixture(online);
        // Here the player asked for the offer by tapping its icon, so its button has to work after
        // the same 0.4 at which an unrequested popup ignores it.
        new OfferIcon(fixture.Offers).Node.SetParent(fixture.Test.Root);
        fixture.Tap("$5");
        online.Game.Run(0.4);
        fixture.Tap("Deposit $5");
        Assert.NotNull(fixture.Test.Root.Find<PurchaseMethodScreen>());
    }

    [Fact]
    public void The_icon_of_the_offer_appears_together_with_its_price()
    {
        using var online = new OnlineGame();
        using var fixture = new WalletFixture(online);
        var icon = new OfferIcon(fixture.Offers);
        // No time passes after the icon is created, so the price has to be there from the start.
        Assert.Contains(icon.Node.FindAll<Label>(), label => label.Text == "$5");
    }

    [Fact]
    public void Without_a_shop_the_wallet_offers_only_withdrawals()
    {
        using var online = new OnlineGame();
        // Has to be set before the fixture is created, so that the wallet is built for a device
        // without a shop.
        online.Game.Device.Kind = DeviceKind.Android;
        using var fixture = new WalletFixture(online);
        Assert.False(PlayerShop.IsAvailable);
        Assert.Null(fixture.Offers.Active.Value);
        Assert.False(fixture.Sees("Deposit"));
        Assert.True(fixture.Sees("Add your email"));
        fixture.Test.SaveScreenshot("wallet-without-shop");

        // Withdrawing becomes available only after the email step, hence the wait.
        fixture.Tap("Add your email");
        online.WaitUntil(() => fixture.Sees("Withdraw cash"));
        fixture.Test.SaveScreenshot("wallet-withdraw");
    }
}
