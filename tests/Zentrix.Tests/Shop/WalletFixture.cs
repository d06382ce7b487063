using System.Text.RegularExpressions;
using System.Web;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.DevTools;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Shop.Withdraw;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

/// <summary>Fixture: the wallet page, with everything that it opens, in one run of the program.</summary>
sealed class WalletFixture : IDisposable
{
    readonly OnlineGame _online;
    readonly Configuration _configuration;
    readonly PlayerProfile _profile;

    /// <param name="player">Known from an earlier run; otherwise a new guest.</param>
    public WalletFixture(OnlineGame online, AuthenticationData? player = null)
    {
        _online = online;
        Page = new(online, player);
        var session = Page.Session;
        _configuration = NewConfiguration(Page);
        _profile = session.Own(new PlayerProfile(session, _configuration));
        Shop = session.Own(new PlayerShop(session, _configuration, _profile, session.Own(new DeepLinks())));
        _online.Await(LoadAsync());
        Offers = session.Own(new SpecialOffers(session, Shop));
        Withdrawals = NewWithdrawals(Page, _configuration, _profile, ConfirmEmailAsync);
        session.Own(new DevPayments(session, Shop, Withdrawals));
        // Below all screens, where the menu is.
        new WalletTab(session, Shop, Offers, Withdrawals).Node.SetParent(Page.Services.Root.Children[0]);
        _online.Game.Run(0.5);
    }

    public TestSession Page { get; }

    public PlayerShop Shop { get; }

    public SpecialOffers Offers { get; }

    public Withdrawals Withdrawals { get; }

    public AuthenticationData Player => Page.Services.Identity.Value!;

    /// <summary>What the wallet shows.</summary>
    public (decimal Cash, decimal Bonus, uint Gems) Shown => Read(new()
    {
        WithdrawableHardBalance = Page.Session.Wallet.Withdrawable.Value,
        NonWithdrawableHardBalance = Page.Session.Wallet.Bonus.Value,
        SoftBalance = Page.Session.Wallet.Gems.Value,
    });

    /// <summary>The balance on the server.</summary>
    public (decimal Cash, decimal Bonus, uint Gems) Held => Read(Profile.Items.Balance!);

    public ProfileGetResponseData Profile => _online.Await(PlayerProfile.FetchAsync(Page.Session.Server));

    /// <summary>For tests without a server.</summary>
    public static SpecialOffers NewOffers(TestSession page) =>
        page.Session.Own(new SpecialOffers(page.Session, NewShop(page.Session, NewConfiguration(page))));

    /// <inheritdoc cref="NewOffers"/>
    public static WalletTab NewTab(TestSession page)
    {
        var configuration = NewConfiguration(page);
        var shop = NewShop(page.Session, configuration);
        foreach (var pack in ShopExamples.Packs) ((ObservableList<ProductData>)shop.Products).Add(pack);
        return new(page.Session, shop, new(page.Session, shop), NewWithdrawals(page, configuration));
    }

    /// <inheritdoc cref="NewOffers"/>
    public static Withdrawals NewWithdrawals(TestSession page) => NewWithdrawals(page, NewConfiguration(page));

    public bool Sees(string text) => Page.Game.Sees(text);

    public void Tap(string text)
    {
        Page.Tap(text);
        _online.Game.Run(0.5);
    }

    /// <summary>
    /// Clicks a button of the payment page. The next page reports the result to the game through an image, which is loaded twice to test
    /// idempotency.
    /// </summary>
    public void PressOnPage(string choice)
    {
        var page = _online.Game.Device.OpenedAddresses[^1];
        var link = Task.Run(async () =>
        {
            using var browser = new HttpClient();
            using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["choice"] = choice });
            using var reply = await browser.PostAsync(page, form);
            var picture = Regex.Match(await reply.Content.ReadAsStringAsync(), "<img src=\"(.+?)\"").Groups[1].Value;
            var address = HttpUtility.HtmlDecode(picture);
            await Task.WhenAll(browser.GetAsync(address), browser.GetAsync(address));
            return address;
        }).Result;
        _online.Game.Run(0.5);
        Assert.Contains(choice == "pay" ? "success" : "cancel", link);
    }

    /// <summary>Writes into the field with this hint.</summary>
    public void Write(string hint, string text)
    {
        var field = Page.Root.FindAll<FormField>().Last(field => field.Hint == hint && field.IsRunning).Input;
        field.Focus();
        field.Text = text;
        field.Unfocus();
    }

    public void Dispose() => Page.Dispose();

    async Task<bool> ConfirmEmailAsync()
    {
        await _profile.BindEmailAsync("ann@example.com");
        return await _profile.ConfirmEmailAsync("ann@example.com", _online.MailedCode, "Secret1!") == Outcome.Success;
    }

    async Task LoadAsync()
    {
        await _configuration.LoadAsync();
        await _profile.LoadAsync();
        await Shop.LoadAsync();
    }

    static Configuration NewConfiguration(TestSession page)
    {
        var configuration = page.NewConfiguration();
        ((ObservableValue<GlobalConfiguration?>)configuration.Global).Value = new("", new(), ["paypal", "pix"]);
        return configuration;
    }

    static PlayerShop NewShop(Session session, Configuration configuration) =>
        session.Own(new PlayerShop(session, configuration, new(session, configuration), session.Own(new DeepLinks())));

    static Withdrawals NewWithdrawals(
        TestSession page, Configuration configuration, PlayerProfile? profile = null, Func<Task<bool>>? confirmEmail = null)
    {
        var (session, permission) = (page.Session, TestLeaderboards.NewPermission(page));
        var location = session.Own(new LocationGate(session));
        return session.Own(new Withdrawals(session, configuration, location, permission, profile ?? new(session, configuration))
        {
            ConfirmEmailAsync = confirmEmail ?? (() => Task.FromResult(false)),
        });
    }

    static (decimal, decimal, uint) Read(BalanceServerData balance) =>
        ((decimal)balance.WithdrawableHardBalance, (decimal)balance.NonWithdrawableHardBalance, balance.SoftBalance);
}
