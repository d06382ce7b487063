/*
 * Puts together the wallet page and the services behind it on top of an online game, and gives
 * tests the means to tap, write, pay and read balances. The constructor builds configuration,
 * profile and shop, loads them from the server, and only then adds offers, withdrawals and the
 * page. One instance is one run of the program: to restart, a test takes the player, disposes the
 * fixture and creates another with that player. Static helpers build single parts for tests that
 * have no server.
 */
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
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Shop;

/// <summary>The wallet page, with everything that it opens, in one run of the program.</summary>
sealed class WalletFixture : IDisposable
{
    readonly OnlineGame _online;
    readonly Configuration _configuration;
    readonly PlayerProfile _profile;

    // Outlives the session, as in the program.
    readonly DeepLinks _links = new();

    /// <param name="player">A player of an earlier run; by default, a new guest.</param>
    public WalletFixture(OnlineGame online, AuthenticationData? player = null)
    {
        _online = online;
        Test = new(online, player);
        var session = Test.Session;
        // The order matters from here: the profile needs the configuration, and the shop needs
        // both.
        _configuration = NewConfiguration(Test);
        _profile = session.Own(new PlayerProfile(session, _configuration));
        Shop = session.Own(new PlayerShop(session, _configuration, _profile, _links));
        // Blocks until everything is loaded. It must follow the creation of the shop, which it
        // also loads, and precede the offers, which are built from that shop.
        _online.Await(LoadAsync());
        Offers = session.Own(new SpecialOffers(session, Shop));
        Withdrawals = NewWithdrawals(Test, _configuration, _profile, ConfirmEmailAsync);
        session.Own(new DevPayments(session, Shop, Withdrawals));
        // In the menu's place, below all screens.
        new WalletTab(session, Shop, Offers, Withdrawals).Node.SetParent(Test.Services.Root.Children[0]);
        _online.Game.Run(0.5);
    }

    public TestSession Test { get; }

    public PlayerShop Shop { get; }

    public SpecialOffers Offers { get; }

    public Withdrawals Withdrawals { get; }

    /// <summary>
    /// Needs a signed-in player, and has to be read before Dispose when it is meant for a later
    /// run.
    /// </summary>
    public AuthenticationData Player => Test.Services.Identity.Value!;

    /// <summary>The balance that the wallet shows.</summary>
    public (decimal Cash, decimal Bonus, uint Gems) ShownBalance => Read(new()
    {
        WithdrawableHardBalance = Test.Session.Wallet.Withdrawable.Value,
        NonWithdrawableHardBalance = Test.Session.Wallet.Bonus.Value,
        SoftBalance = Test.Session.Wallet.Gems.Value,
    });

    /// <summary>The balance on the server.</summary>
    public (decimal Cash, decimal Bonus, uint Gems) ServerBalance => Read(Profile.Items.Balance!);

    /// <summary>
    /// Sends a request each time it is read, so it gives the server's current state and not what
    /// the game has stored.
    /// </summary>
    public ProfileGetResponseData Profile => _online.Await(PlayerProfile.FetchAsync(Test.Session.Server));

    /// <summary>For tests without a server.</summary>
    public static SpecialOffers NewOffers(TestSession test) =>
        test.Session.Own(new SpecialOffers(test.Session, NewShop(test.Session, NewConfiguration(test))));

    /// <inheritdoc cref="NewOffers"/>
    public static WalletTab NewTab(TestSession test)
    {
        var configuration = NewConfiguration(test);
        var shop = NewShop(test.Session, configuration);
        // The shop exposes its products for reading only; the cast reaches the list behind them,
        // as no server fills it here.
        foreach (var pack in ShopExamples.Packs) ((ObservableList<ProductData>)shop.Products).Add(pack);
        return new(test.Session, shop, new(test.Session, shop), NewWithdrawals(test, configuration));
    }

    /// <inheritdoc cref="NewOffers"/>
    public static Withdrawals NewWithdrawals(TestSession test) => NewWithdrawals(test, NewConfiguration(test));

    public bool Sees(string text) => Test.Game.Sees(text);

    /// <summary>
    /// Runs the game for half a second afterwards, so that the next step can find what the tap has
    /// opened.
    /// </summary>
    public void Tap(string text)
    {
        Test.Tap(text);
        _online.Game.Run(0.5);
    }

    /// <summary>
    /// Clicks a button of the payment page. The next page reports the result to the game through an image, which is loaded twice to test
    /// idempotency.
    /// </summary>
    public void PressOnPage(string choice)
    {
        // Takes the latest address, so the game must have opened the payment page before; with
        // none opened, this throws.
        var page = _online.Game.Device.OpenedUrls[^1];
        // The test thread blocks on the result, so the requests run on the thread pool, where
        // their continuations don't depend on the blocked thread.
        var link = Task.Run(async () =>
        {
            using var browser = new HttpClient();
            using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["choice"] = choice });
            using var response = await browser.PostAsync(page, form);
            var picture = Regex.Match(await response.Content.ReadAsStringAsync(), "<img src=\"(.+?)\"").Groups[1].Value;
            // The address comes from an HTML attribute, where "&" is written as "&amp;", so it
            // must be decoded before use.
            var address = HttpUtility.HtmlDecode(picture);
            // Both requests are started before either is awaited, so they can overlap on the
            // server.
            await Task.WhenAll(browser.GetAsync(address), browser.GetAsync(address));
            return address;
        }).Result;
        _online.Game.Run(0.5);
        // Any choice but "pay" has to end in a cancel link.
        Assert.Contains(choice == "pay" ? "success" : "cancel", link);
    }

    /// <summary>Writes into the field with this hint.</summary>
    public void Write(string hint, string text)
    {
        // Several open screens may have a field with this hint; the last running one is taken, and
        // it throws if there is none.
        var field = Test.Root.FindAll<FormField>().Last(field => field.Hint == hint && field.IsRunning).Input;
        field.Focus();
        field.Text = text;
        field.Unfocus();
    }

    /// <summary>
    /// The session's shop uses the links, so the session ends before they do.
    /// </summary>
    public void Dispose()
    {
        Test.Dispose();
        _links.Dispose();
    }

    async Task<bool> ConfirmEmailAsync()
    {
        // Binding comes first, because the mailed code read in the next line belongs to this
        // request.
        await _profile.BindEmailAsync("ann@example.com");
        return await _profile.ConfirmEmailAsync("ann@example.com", _online.MailedCode, "Secret1!") == Outcome.Success;
    }

    async Task LoadAsync()
    {
        await _configuration.LoadAsync();
        await _profile.LoadAsync();
        await Shop.LoadAsync();
    }

    /// <summary>
    /// Sets both payment methods directly through a cast to the writable value, so that they are
    /// there without a server.
    /// </summary>
    static Configuration NewConfiguration(TestSession test)
    {
        var configuration = test.NewConfiguration();
        ((ObservableValue<GlobalConfiguration?>)configuration.Global).Value = new("", new(), ["paypal", "pix"]);
        return configuration;
    }

    /// <summary>
    /// Here the session owns the links as well, as no fixture exists to dispose them.
    /// </summary>
    static PlayerShop NewShop(Session session, Configuration configuration) =>
        session.Own(new PlayerShop(session, configuration, new(session, configuration), session.Own(new DeepLinks())));

    /// <summary>
    /// Without a profile it creates one, and without a confirmation callback the email counts as
    /// not confirmed.
    /// </summary>
    static Withdrawals NewWithdrawals(
        TestSession test, Configuration configuration, PlayerProfile? profile = null, Func<Task<bool>>? confirmEmail = null)
    {
        var (session, permission) = (test.Session, TestFeatures.NewPermission(test));
        var location = session.Own(new LocationGate(session));
        return session.Own(new Withdrawals(session, configuration, location, permission, profile ?? new(session, configuration))
        {
            ConfirmEmailAsync = confirmEmail ?? (() => Task.FromResult(false)),
        });
    }

    /// <summary>
    /// Converting a double to decimal rounds to about 15 significant digits, so 0.1 + 0.2 becomes
    /// exactly 0.3. That lets tests compare balances with ==.
    /// </summary>
    static (decimal, decimal, uint) Read(BalanceServerData balance) =>
        ((decimal)balance.WithdrawableHardBalance, (decimal)balance.NonWithdrawableHardBalance, balance.SoftBalance);
}
