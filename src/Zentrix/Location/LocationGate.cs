using Velkor.Engine.Platform;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Location;

/// <summary>Lets players continue only where games for money are allowed (geo-blocking), and tells the others why they can't.</summary>
public sealed class LocationGate(Session session) : BaseDisposable
{
    const double SecondsBetweenChecks = 0.1;
    const double LocationTimeoutSeconds = 20;
    const string FirstLocationAccessRequested = "FIRST_LOCATION_ACCESS_REQUESTED";

    Task _ipCheck = Task.CompletedTask;
    LocationScreen? _blockScreen;
    bool _isRecheckDue;
    bool _wasAskedBefore;

    string SupportAddress => session.Pages.SupportMailUrl;

    /// <summary>
    /// Completes when the server allows the player's IP address. Until then, a screen blocks the game, and the check is repeated whenever
    /// the window gets the focus.
    /// </summary>
    /// <param name="source">The reason for the check, for analytics.</param>
    public Task WaitUntilIpAllowedAsync(string source) => _ipCheck.IsCompleted ? _ipCheck = BlockUntilAllowedAsync(source) : _ipCheck;

    /// <summary>
    /// Whether the player may play for money at the device's location. If not, a screen explains why; the player can close it.
    /// </summary>
    /// <inheritdoc cref="WaitUntilIpAllowedAsync"/>
    public async Task<bool> IsDeviceLocationAllowedAsync(string source)
    {
        var status = await WhileAlive(CheckDeviceAsync(source));
        if (status is { } reason and not LocationCheckStatus.Allowed) Explain(source, reason);
        return status == LocationCheckStatus.Allowed;
    }

    /// <summary>
    /// From now on, repeats the IP check whenever the window gets the focus. During a game, the check waits until the player is back in the
    /// menu.
    /// </summary>
    public void RecheckOnFocus()
    {
        Own(App.Lifecycle.HasFocus.SubscribeToChanges(hasFocus =>
        {
            if (!hasFocus) return;
            _isRecheckDue = true;
            RecheckIfDue();
        }));
        Own(session.IsInMenu.SubscribeToChanges(_ => RecheckIfDue()));
    }

    protected override void OnDispose() => App.Device.Location.Stop();

    void RecheckIfDue()
    {
        if (!_isRecheckDue || !session.IsInMenu.Value) return;
        _isRecheckDue = false;
        _ = WaitUntilIpAllowedAsync("application_focused");
    }

    async Task BlockUntilAllowedAsync(string source)
    {
        while (true)
        {
            var location = await WhileAlive(LocateByIpAsync());
            // If the check fails, nothing changes: blocked players stay blocked, the others continue.
            var isAllowed = location is null ? _blockScreen is null : ReportStatus(source, location with { Method = null }) == LocationCheckStatus.Allowed;
            if (isAllowed) break;
            _blockScreen ??= session.Open(new LocationScreen("blocked", "Location.Rejected", SupportAddress));
            await WhileAlive(WaitForFocusAsync());
        }
        _blockScreen?.Close();
        _blockScreen = null;
    }

    /// <summary>Returns null if the player goes back to the menu instead of retrying.</summary>
    async Task<LocationResponseData?> LocateByIpAsync()
    {
        if (session.HasMenu) return await session.WithRetryPromptAsync(RequestAsync);
        LocationResponseData? location = null;
        await session.LoadAsync(async () => location = await RequestAsync());
        return location;

        Task<LocationResponseData> RequestAsync() => session.Server.RequestAsync<LocationResponseData>("geocoding/geoip");
    }

    /// <summary>Returns null if the server didn't respond, or refused the request.</summary>
    async Task<LocationCheckStatus?> CheckDeviceAsync(string source)
    {
        if (!await WhileAlive(FindPositionAsync())) return ReportStatus(source, null);
        LocationFix position = default;
        var location = await session.WithRetryPromptAsync(() =>
        {
            position = App.Device.Location.LastFix;
            return session.Server.RequestAsync<LocationResponseData>(
                "geocoding/lookup", new { latitude = position.Latitude, longitude = position.Longitude });
        });
        return location is null ? null : ReportStatus(source, location, position);
    }

    /// <summary>Returns false if the device denies access to its location, or doesn't find it in time.</summary>
    async Task<bool> FindPositionAsync()
    {
        _wasAskedBefore = session.LocalStorage.Load(FirstLocationAccessRequested, 0) == 1;
        session.LocalStorage.Save(FirstLocationAccessRequested, 1);
        var location = App.Device.Location;
        if (!location.IsAllowed) return false;
        location.Start();
        var deadline = App.Clock.Time + LocationTimeoutSeconds;
        while (location.Status == LocationStatus.Initializing && App.Clock.Time < deadline) await WhileAlive(App.Clock.Game.Delay(SecondsBetweenChecks));
        var isFound = location.Status == LocationStatus.Running;
        location.Stop();
        return isFound;
    }

    /// <summary>Shows the reason until the player closes the screen, or returns to the window and is allowed.</summary>
    async void Explain(string source, LocationCheckStatus reason)
    {
        // A message that can be closed must not replace the one that can't.
        if (_blockScreen is not null) return;
        var screen = session.Open(CreateScreen(reason));
        LocationCheckStatus? status;
        do
        {
            await WaitForFocusAsync().While(IsOpen);
            status = await CheckDeviceAsync(source).While(IsOpen);
        }
        while (status is null || status == reason);
        screen.Close();
        if (status is { } next and not LocationCheckStatus.Allowed) Explain(source, next);

        bool IsOpen() => !IsDisposed && !screen.Closed.IsCompleted;
    }

    LocationScreen CreateScreen(LocationCheckStatus reason)
    {
        if (reason == LocationCheckStatus.Blocked) return new("blocked", "Location.NoCash", SupportAddress, MainButton("Universal.Close"));
        if (!_wasAskedBefore && !App.Device.Location.IsAllowed) return new("location", "Location.NotAllowed", SupportAddress, MainButton("Universal.Close"));

        // Phones ask for permission only once. After that, it can only be granted in the settings.
        var openSettings = MainButton("Location.OpenSettings", "settings");
        openSettings.Clicked += App.Device.Location.OpenSettings;
        return new("location", "Location.NotAllowed", SupportAddress, openSettings, TextButton("Universal.Close"));
    }

    /// <summary>Reports the result of a check to analytics, and returns it.</summary>
    /// <param name="location">Null if the device's position is unknown.</param>
    LocationCheckStatus ReportStatus(string source, LocationResponseData? location, LocationFix position = default)
    {
        var status = location switch
        {
            null => LocationCheckStatus.GeoAccessDenied,
            { Blacklisted: true } => LocationCheckStatus.Blocked,
            _ => LocationCheckStatus.Allowed,
        };
        session.Analytics.CheckLocation(
            source, status.ToSnakeCase(), location?.Method, location?.Address.Country, location?.Address.Region,
            position.Latitude, position.Longitude, position.Timestamp, DateTime.UnixEpoch.AddSeconds((long)position.Timestamp));
        return status;
    }

    /// <summary>Completes when the window gets the focus again.</summary>
    static Task WaitForFocusAsync()
    {
        var returned = new TaskCompletionSource();
        IDisposable? watch = null;
        watch = App.Lifecycle.HasFocus.SubscribeToChanges(hasFocus =>
        {
            if (!hasFocus) return;
            watch!.Dispose();
            returned.SetResult();
        });
        return returned.Task;
    }
}
