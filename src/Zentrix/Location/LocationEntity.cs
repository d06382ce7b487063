using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Location;

/// <summary>The location gate: answers whether the player may play for money where he is, and shows why when he may not.</summary>
public sealed class LocationEntity : BaseDisposable
{
    const string FIRST_TIME_LOCATION_ACCESS_REQUESTED = "FIRST_TIME_LOCATION_ACCESS_REQUESTED";

    public readonly record struct Ctx
    {
        public required Template<LocationCheckScreensView> viewTemplate { get; init; }
        public required ServerConnection server { get; init; }

        /// <summary>
        /// The callback hears the status once. A hard check that was refused is repeated whenever the player comes back to
        /// the window, and its callback hears of it once he is allowed after all.
        /// </summary>
        public required IReadOnlyReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> checkLocationWithCallbackEvent { get; init; }

        /// <summary>The action asks the server again.</summary>
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }

        /// <summary>The player's own local store.</summary>
        public required IKeyValueStorage keyValueStorage { get; init; }

        public required ZentrixAnalyticsService analytics { get; init; }
        public required Func<Exception, bool> identityRefused { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }

    }

    public LocationEntity(Ctx ctx)
    {
        var preferences = App.Storage.Preferences;
        var accessRequestedFirst = AddUnsafe(new ObservableValue<bool>(preferences.Has(FIRST_TIME_LOCATION_ACCESS_REQUESTED)));
        AddUnsafe(accessRequestedFirst.SubscribeToChanges(isRequested =>
        {
            if (!isRequested) return;
            preferences.Set(FIRST_TIME_LOCATION_ACCESS_REQUESTED, 1);
            preferences.Flush();
        }));

        var showLocationRequestScreen = AddUnsafe(new ReactiveEvent<Action>());
        var showLocationNotAccessScreen = AddUnsafe(new ReactiveEvent<LocationCheckData>());
        var showLocationRejectedScreen = AddUnsafe(new ReactiveEvent<LocationCheckData>());
        var closeScreen = AddUnsafe(new ReactiveTrigger());
        AddUnsafe(new LocationCheckScreensEntity(new()
        {
            viewTemplate = ctx.viewTemplate,
            locationAccessRequestedFirst = accessRequestedFirst,
            showLocationRequestScreenEvent = showLocationRequestScreen,
            showLocationNotAccessScreenEvent = showLocationNotAccessScreen,
            showLocationRejectedScreenEvent = showLocationRejectedScreen,
            closeScreen = closeScreen,
            UiBuilderCtx = ctx.UiBuilderCtx,
        }));
        AddUnsafe(new LocationPm(new()
        {
            locationApiClient = new(ctx.server),
            checkLocationWithCallbackEvent = ctx.checkLocationWithCallbackEvent,
            locationAccessRequestedFirst = accessRequestedFirst,
            showLocationNotAccessScreenEvent = showLocationNotAccessScreen,
            showLocationRejectedScreenEvent = showLocationRejectedScreen,
            showNoInternetConnectionScreenEvent = ctx.showNoInternetConnectionScreenEvent,
            closeLocationScreens = closeScreen,
            keyValueStorage = ctx.keyValueStorage,
            analytics = ctx.analytics,
            identityRefused = ctx.identityRefused,
        }));
    }
}
