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

/// <summary>The local server. It is reachable from this machine only, and stores its data in one folder.</summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly WebServer _web;
    readonly Api _api;
    bool _isDisposed;

    GameServer(WebServer web, Api api)
    {
        _web = web;
        _api = api;
        Address = web.Address;
    }

    public Uri Address { get; }

    /// <summary>Lets tests inject faults into any endpoint.</summary>
    public Faults Faults => _web.Faults;

    /// <summary>
    /// Throws an <see cref="IOException"/> with a readable message if the data folder isn't writable or was used by a newer version, or if the
    /// address isn't available.
    /// </summary>
    public static async Task<GameServer> StartAsync(GameServerOptions options)
    {
        var web = new WebServer(options.Address);
        web.Get("healthcheck", context => context.Response.WriteAsync("ok"));
        var api = OpenApi(web, options);
        await web.StartAsync();
        return new(web, api);
    }

    static Api OpenApi(WebServer web, GameServerOptions options)
    {
        try
        {
            var api = new Api(web, options);
            AddFeatures(api);
            api.Open();
            return api;
        }
        catch (Exception error) when (Database.DescribeWriteError(error) is not null)
        {
            throw new IOException($"{Database.DescribeWriteError(error)} Data folder: {options.DataFolder}", error);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The data folder {options.DataFolder} can't be used: {error.Message}", error);
        }
    }

    static void AddFeatures(Api api)
    {
        Identity.AddTo(api);
        EmailAccount.AddTo(api);
        Profile.AddTo(api);
        Wallet.AddTo(api);
        Withdrawals.AddTo(api);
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
        AbandonedGames.AddTo(api);
        Rooms.AddTo(api);
        Winnings.AddTo(api);
        Ranking.AddTo(api);
        Leaderboards.AddTo(api);
        LevelRoad.AddTo(api);
        WonAvatars.AddTo(api);
        DailyBonus.AddTo(api);
        Gifts.AddTo(api);
        Events.AddTo(api);
        DailyQuest.AddTo(api);
        OnboardingFlow.AddTo(api);
    }

    public async ValueTask DisposeAsync()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        await _web.StopAsync();
        await _api.DisposeAsync();
    }
}
