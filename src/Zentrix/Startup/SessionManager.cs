using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Browser;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Startup;

/// <summary>
/// Starts and ends the sessions: takes each player through sign-in and loading to the menu. Also owns the features that work across
/// sessions, such as notifications and ads.
/// </summary>
public sealed class SessionManager : BaseDisposable
{
    readonly AppServices _services;
    readonly DeepLinks _links;
    readonly StartupTimings _times;
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    readonly AdService _ads;
    readonly MandatoryUpdate _update;
    PlayerStart? _start;

    public SessionManager(AppServices services, DeepLinks links)
    {
        (_services, _links) = (services, links);
        _notifications = Own(new NotificationsService(links));
        _times = new(services.Analytics);
        _times.Report("startup_start_initialize", AnalyticEventType.User);

        _ads = Own(new AdService(services));
        Own(new PlayerLanguage());
        Authentication = Own(new Authentication(services) { StartOver = StartOver, EndSession = EndSession });
        _update = Own(new MandatoryUpdate(services) { VersionOutdated = EndSession });
        _permission = Own(new NotificationPermission(services, _notifications));
        Own(App.Device.FailedUrl.SubscribeToChanges(address => services.Open(new NoBrowserScreen(address))));
        services.Server.TokenRejected += OnTokenRejected;
        StartOver();
    }

    public Authentication Authentication { get; }

    protected override void OnDispose() => EndSession();

    /// <summary>
    /// Ends the session, then connects, signs in, loads the features and shows the menu. After an error, the player can retry from the
    /// beginning.
    /// </summary>
    async void StartOver()
    {
        EndSession();
        if (_update.IsRequired) return;
        var start = _start = new PlayerStart();
        try
        {
            await StartAsync(start);
            return;
        }
        catch (Exception error)
        {
            // The start was canceled, or replaced by a newer one.
            if (start.IsDisposed) return;
            start.Dispose();
            var isForgotten = Session.IsTokenRejected(error) && Authentication.TryForgetStoredIdentity();
            if (!isForgotten)
            {
                Log.Exception(error);
                await WhileAlive(_services.AskRetryAsync(error: error));
            }
        }
        if (start == _start) StartOver();
    }

    async Task StartAsync(PlayerStart start)
    {
        var loading = start.Own(_services.ShowLoading());
        _services.Analytics.ClearDefaultUserProperties();
        await start.WhileAlive(ConnectAsync());
        if (_update.IsRequired) return;
        await start.WhileAlive(Authentication.SignInAsync());
        _times.Report("authorize_finished", AnalyticEventType.User);

        var remoteConfig = start.Own(new FirebaseRemoteConfigService(
            new FileRemoteConfig(Path.Combine(App.Storage.Root, "remote-config.json")), TimeSpan.Zero, _services.Analytics.FirebaseInitialized));
        await start.WhileAlive(remoteConfig.LoadAsync());
        var session = start.Own(new Session(_services));
        var features = session.Own(new PlayerFeatures(session, Authentication, _times, _links, remoteConfig, _notifications, _permission, _ads));
        await start.WhileAlive(features.StartAsync());
        loading.Dispose();
        // Last, because it would delay the menu.
        _ = Clips.PrepareAsync();
    }

    /// <summary>Waits for the server and checks the minimum version.</summary>
    async Task ConnectAsync()
    {
        while (true)
        {
            var failure = await TryConnectAsync();
            if (failure is null) return;
            _times.Report(failure);
            await _services.AwaitConnectionAsync();
        }
    }

    /// <summary>Returns the name of the error for analytics; null on success.</summary>
    async Task<string?> TryConnectAsync()
    {
        if (!await _services.Server.IsReachableAsync()) return "no_internet_detected";
        try
        {
            await _update.CheckAtStartAsync();
            return null;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return "update_provision_config_failed";
        }
    }

    void EndSession()
    {
        _start?.Dispose();
        _start = null;
    }

    /// <summary>
    /// The token was revoked, because the password was changed on another device or the account was deleted. A game isn't interrupted: the
    /// requests after it will fail again.
    /// </summary>
    void OnTokenRejected()
    {
        if (_services.IsInMenu.Value) StartOver();
    }

    /// <summary>Owns everything that a start creates, including the session.</summary>
    sealed class PlayerStart : BaseDisposable;
}
