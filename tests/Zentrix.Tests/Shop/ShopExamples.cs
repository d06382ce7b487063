/*
 * Builds the shop's screens with fixed sample data, so that they can be shown without a real
 * purchase or withdrawal. One sample pack is the base for the purchase screens and for the list of
 * packs, which copy it and change only what differs; the copies keep its bonus. Screens that
 * depend on a player take a test session, and the others need only their arguments.
 */
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Shop.Pix;
using Velkor.Zentrix.Shop.Withdraw;

namespace Zentrix.Tests.Shop;

/// <summary>Examples of the shop's screens.</summary>
static class ShopExamples
{
    /// <summary>
    /// Amounts are strings, as in the packs that the tests sell. Shared by several examples, so
    /// change a copy made with "with", not this object.
    /// </summary>
    public static readonly ProductData Pack = new()
    {
        Id = "tokens_10",
        Items = new() { ["token"] = "10" },
        Bonus = new() { ["token"] = "1.5", ["ticket"] = "300" },
        LocalPrice = "10",
    };

    /// <summary>The packs that the shop sells in screenshots.</summary>
    public static IEnumerable<ProductData> Packs =>
        new[] { "5", "10", "25", "50" }.Select(cash => Pack with { Id = $"tokens_{cash}", Items = new() { ["token"] = cash }, LocalPrice = cash });

    static PurchaseMethodScreen Method(TestSession test) => new(test.Session, Pack, [PaymentMethod.PayPal, PaymentMethod.Pix]);

    static PurchaseSuccessfulScreen Success() => new(Pack);

    static OfferScreen Offer() => new(Pack with { IsOffer = true }, "NoMoney.Gems.Title");

    static PixWaitingScreen Waiting() => new("PixPurchase.Preparing");

    /// <summary>
    /// The amount at the end of the code matches the label beside it.
    /// </summary>
    static PixCodeScreen Code() => new("ZENTRIX-PIX-a0b1c2d3e4f5a0b1c2d3e4f5-USD-10", "$10");

    static AgeRequestScreen Age(TestSession test) => new(TestFeatures.NewPermission(test), test.Session.Pages);

    static WithdrawMethodScreen WithdrawMethods() => new([WithdrawMethod.PayPal, WithdrawMethod.Pix]);

    static PayPalAccountInfoScreen PaypalAccount() => new(null);

    static PixAccountInfoScreen PixAccount() => new(null, "ana@zentrix.game");

    static WithdrawRefusedScreen Refused() => WithdrawRefusedScreen.For("balance_low");

    static WithdrawSummaryScreen Summary(TestSession test)
    {
        // Gives the wallet 42.5 that can be withdrawn and 7.5 that can't, so the two differ on the
        // screen.
        test.Session.Wallet.Update(new() { WithdrawableHardBalance = 42.5, NonWithdrawableHardBalance = 7.5 });
        var flow = WalletFixture.NewWithdrawals(test);
        // Stored under the same method that the screen is opened for. The long values show how the
        // summary copes with long lines.
        flow.Accounts[WithdrawMethod.Pix] = new PixAccount(
            "Maria Eduarda Aparecida", "Albuquerque de Vasconcelos", "12.345.678/0001-95", "9b2f6c1e-47d8-4a3b-b5e0-d17c8a94f263",
            "maria.eduarda.albuquerque@vasconcelos-engenharia.com.br");
        return new(test.Session, flow, WithdrawMethod.Pix);
    }

    static WithdrawResultScreen Sent() => new(12.5m, isEarlier: true);
}
