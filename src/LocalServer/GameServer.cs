using System.Net;
using System.Net.Sockets;
using LocalServer.Accounts;
using LocalServer.Competitions;
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Onboarding;
using LocalServer.Pages;
using LocalServer.Rewards;
using LocalServer.Services;
using LocalServer.Shop;

namespace LocalServer;

/// <summary>The game's backend for one machine: answers on loopback only, keeps its data in one folder.</summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly WebApplication _app;
    readonly Api _api;
    bool _isDisposed;

    GameServer(WebApplication app, Api api, Faults faults)
    {
        _app = app;
        _api = api;
        Faults = faults;
        Address = new(app.Urls.Single());
    }

    public Uri Address { get; }

    /// <summary>Lets a test break any path.</summary>
    public Faults Faults { get; }

    /// <summary>Throws an <see cref="IOException"/> that says what is wrong when the data can't be written or the address can't be had.</summary>
    public static async Task<GameServer> StartAsync(GameServerOptions options)
    {
        var listenAt = Loopback(options.Address);

        // The empty builder reads no settings files or variables, so nothing from outside opens another address.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(listenAt);
            kestrel.Limits.MaxRequestBodySize = 1 << 20;
            // Each takes a file handle, and when a program has no more of them, it ends.
            kestrel.Limits.MaxConcurrentConnections = 8_000;
        });
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();

        var app = builder.Build();
        var faults = new Faults();
        app.Use(RefuseOtherPages);
        app.Use(faults.Happen);
        app.MapGet("healthcheck", (RequestDelegate)(context => context.Response.WriteAsync("ok")));

        var api = OpenApi(app, options);
        try
        {
            await app.StartAsync();
        }
        catch (SocketException fault)
        {
            throw new IOException($"The server can't answer at {options.Address}: {fault.Message}", fault);
        }
        return new(app, api, faults);
    }

    static Api OpenApi(WebApplication app, GameServerOptions options)
    {
        try
        {
            var api = new Api(app, options);
            AddFeatures(api);
            return api;
        }
        catch (Exception fault) when (Database.WhyUnwritable(fault) is not null)
        {
            throw new IOException($"{Database.WhyUnwritable(fault)} It lies at {options.DataFolder}", fault);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The data folder {options.DataFolder} can't be used: {fault.Message}", fault);
        }
    }

    static void AddFeatures(Api api)
    {
        Identity.AddTo(api);
        EmailAccount.AddTo(api);
        Profile.AddTo(api);
        Wallet.AddTo(api);
        Payouts.AddTo(api);
        Orders.AddTo(api);
        Packs.AddTo(api);
        PayPalPurchases.AddTo(api);
        PixPurchases.AddTo(api);
        StorePurchases.AddTo(api);
        WebPages.AddTo(api);
        Configuration.AddTo(api);
        Location.AddTo(api);
        Ads.AddTo(api);
        Analytics.AddTo(api);
        Games.AddTo(api);
        Tournaments.AddTo(api);
        Passes.AddTo(api);
        BrokenOffGames.AddTo(api);
        Rooms.AddTo(api);
        Ranking.AddTo(api);
        Leaderboards.AddTo(api);
        LevelRoad.AddTo(api);
        WonAvatars.AddTo(api);
        DailyBonus.AddTo(api);
        Gifts.AddTo(api);
        Events.AddTo(api);
        DailyQuest.AddTo(api);
        FirstHour.AddTo(api);
    }

    public async ValueTask DisposeAsync()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        // An already cancelled stop drops open connections instead of waiting for them.
        await _app.StopAsync(new CancellationToken(canceled: true));
        await _app.DisposeAsync();
        await _api.DisposeAsync();
    }

    /// <summary>A web page that has found the port may neither ask from its own address nor pass its name off as this machine's.</summary>
    static Task RefuseOtherPages(HttpContext context, RequestDelegate answer)
    {
        var own = $"{context.Request.Scheme}://{context.Request.Host}";
        var origin = context.Request.Headers.Origin.ToString();
        if (Uri.TryCreate(own, UriKind.Absolute, out var address) && address.IsLoopback && (origin == "" || origin == own))
            return answer(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    static IPEndPoint Loopback(Uri address)
    {
        var host = address.Host == "localhost" ? "127.0.0.1" : address.DnsSafeHost;
        if (address.Scheme != "http" || !IPAddress.TryParse(host, out var ip) || !IPAddress.IsLoopback(ip))
            throw new ArgumentException($"The local server answers over http on this machine only, not on {address}");
        return new(ip, address.Port);
    }

    /// <summary>Leaves Ctrl+C and the end of the process to whoever started the server.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
