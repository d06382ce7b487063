using Velkor.Engine.Platform;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Location;

/// <summary>Finds out where the player is and whether that is allowed.</summary>
public sealed class LocationPm : BaseDisposable
{
    const float UPDATE_TIME = 0.1f;
    const double TIMEOUT_TIME = 20;
    const string FIRST_LOCATION_ACCESS_REQUESTED = "FIRST_LOCATION_ACCESS_REQUESTED";

    readonly Ctx _ctx;
    Request? _refused;
    Action<bool>? _positionCallback;
    IDisposable? _update;
    IDisposable? _timeOut;

    public readonly record struct Ctx
    {
        public required LocationApiClient locationApiClient { get; init; }
        public required IReadOnlyReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> checkLocationWithCallbackEvent { get; init; }

        /// <summary>Whether the player was asked for the device's position before.</summary>
        public required ObservableValue<bool> locationAccessRequestedFirst { get; init; }

        public required ReactiveEvent<LocationCheckData> showLocationNotAccessScreenEvent { get; init; }
        public required ReactiveEvent<LocationCheckData> showLocationRejectedScreenEvent { get; init; }
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }

        /// <summary>Comes from the player too.</summary>
        public required ReactiveTrigger closeLocationScreens { get; init; }

        public required IKeyValueStorage keyValueStorage { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required Func<Exception, bool> identityRefused { get; init; }
    }

    /// <param name="IsRepeated">It was refused before, and its caller knows.</param>
    sealed record Request(LocationCheckData Data, Action<LocationCheckStatus>? Callback, bool IsRepeated = false);

    public LocationPm(Ctx ctx)
    {
        _ctx = ctx;
        ctx.locationAccessRequestedFirst.Value = ctx.keyValueStorage.Load(FIRST_LOCATION_ACCESS_REQUESTED, 0) == 1;
        AddUnsafe(ctx.checkLocationWithCallbackEvent.Subscribe((data, callback) =>
            AddUnsafe(App.Clock.NextFrame(() => StartCheckLocationAvailable(new(data, callback))))));
        AddUnsafe(ctx.closeLocationScreens.Subscribe(() =>
        {
            if (!IsHardCheckRefused) _refused = null;
        }));
        AddUnsafe(App.Lifecycle.HasFocus.SubscribeToChanges(hasFocus =>
        {
            if (hasFocus) RepeatRefusedCheck();
        }));
    }

    /// <summary>Nothing but its own repetition takes the place of such a check.</summary>
    bool IsHardCheckRefused => _refused is { Data.isHardCheck: true };

    protected override void OnDispose()
    {
        _positionCallback = null;
        EndPositionWait(false);
    }

    void StartCheckLocationAvailable(Request request)
    {
        if (request.Data.type == LocationCheckType.BY_IP_WITH_GEO) AskPlayer(request);
        else AskServer(request);
    }

    void RepeatRefusedCheck()
    {
        if (_refused is not { } request) return;
        _refused = null;
        StartCheckLocationAvailable(request with { IsRepeated = true });
    }

    void AskPlayer(Request request) => SystemUtilities.RequestGeolocationPermission(permission =>
    {
        if (permission == PermissionState.Granted) WaitForPosition(isFound => OnPositionFound(request, isFound));
        else OnPositionFound(request, false);
        _ctx.locationAccessRequestedFirst.Value = true;
        _ctx.keyValueStorage.Save(FIRST_LOCATION_ACCESS_REQUESTED, 1);
    });

    void OnPositionFound(Request request, bool isFound)
    {
        if (isFound)
        {
            AskServer(request);
            return;
        }
        _ctx.showLocationNotAccessScreenEvent.Notify(request.Data);
        CompleteLocationCheck(request, LocationCheckStatus.GEO_ACCESS_DENIED, default);
    }

    /// <summary>One waits at a time: a new wait ends the last one without a position.</summary>
    void WaitForPosition(Action<bool> callback)
    {
        EndPositionWait(false);
        _positionCallback = callback;
        App.Device.Location.Start();
        _update = App.Clock.Game.Every(UPDATE_TIME, () =>
        {
            var status = App.Device.Location.Status;
            if (status != LocationStatus.Initializing) EndPositionWait(status == LocationStatus.Running);
        });
        _timeOut = App.Clock.Game.After(TIMEOUT_TIME, () => EndPositionWait(false));
    }

    void EndPositionWait(bool isFound)
    {
        _update?.Dispose();
        _timeOut?.Dispose();
        var callback = _positionCallback;
        _positionCallback = null;
        callback?.Invoke(isFound);
        App.Device.Location.Stop();
    }

    async void AskServer(Request request)
    {
        if (IsDisposed) return;
        LocationCheckResultData result;
        try
        {
            result = await Keep(
                request.Data.type == LocationCheckType.BY_IP_WITH_GEO ? CheckLocationByIpWithGeo() : CheckLocationByIp());
        }
        catch (Exception error)
        {
            if (Session.IsIdentityRefused(error) && _ctx.identityRefused(error)) return;
            _ctx.showNoInternetConnectionScreenEvent.Notify(() => AskServer(request));
            return;
        }

        if (result.isBlacklisted) _ctx.showLocationRejectedScreenEvent.Notify(request.Data);
        CompleteLocationCheck(request, result.isBlacklisted ? LocationCheckStatus.BLOCKED : LocationCheckStatus.ALLOWED, result);
    }

    async Task<LocationCheckResultData> CheckLocationByIp()
    {
        var response = await _ctx.locationApiClient.GetLocationByIpData();
        return new(null, response.address.country, response.address.region, response.blacklisted, default);
    }

    async Task<LocationCheckResultData> CheckLocationByIpWithGeo()
    {
        var position = App.Device.Location.LastFix;
        var response = await _ctx.locationApiClient.GetLocationData(position.Latitude, position.Longitude);
        return new(response.method, response.address.country, response.address.region, response.blacklisted, position);
    }

    void CompleteLocationCheck(Request request, LocationCheckStatus status, LocationCheckResultData result)
    {
        var position = result.locationInfo;
        _ctx.analytics.CheckLocation(
            request.Data.source, status.ToString().ToLowerInvariant(), result.method, result.addressCountry, result.addressRegion,
            position.Latitude, position.Longitude, position.Timestamp, DateTime.UnixEpoch.AddSeconds((long)position.Timestamp));

        var isAllowed = status == LocationCheckStatus.ALLOWED;
        if (!isAllowed && !IsHardCheckRefused) _refused = request;
        if (isAllowed && request.IsRepeated) _ctx.closeLocationScreens.Notify();

        // Who could go elsewhere after a refusal has done so; a hard check still has somebody waiting.
        if (!request.IsRepeated || isAllowed && request.Data.isHardCheck) request.Callback?.Invoke(status);
    }
}
