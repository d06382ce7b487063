using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Location;

namespace Zentrix.Tests.Location;

public sealed class LocationScreensTests
{
    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        Translations.Language = language;
        var accessRequested = new ObservableValue<bool>();
        var (request, notAccess, rejected) = (new ReactiveEvent<Action>(), new ReactiveEvent<LocationCheckData>(), new ReactiveEvent<LocationCheckData>());
        using var screens = new LocationCheckScreensEntity(new()
        {
            viewTemplate = page.UiBuilderCtx.ContentStorage.UIViews.LocationCheckView,
            locationAccessRequestedFirst = accessRequested,
            showLocationRequestScreenEvent = request,
            showLocationNotAccessScreenEvent = notAccess,
            showLocationRejectedScreenEvent = rejected,
            closeScreen = new(),
            UiBuilderCtx = page.UiBuilderCtx,
        });
        page.Save($"location-none-{language}");
        request.Notify(() => { });
        page.Save($"location-request-{language}");
        notAccess.Notify(new("", LocationCheckType.BY_IP_WITH_GEO, isHardCheck: false));
        page.Save($"location-not-allowed-{language}");
        accessRequested.Value = true;
        notAccess.Notify(new("", LocationCheckType.BY_IP_WITH_GEO, isHardCheck: false));
        page.Save($"location-settings-{language}");
        rejected.Notify(new("", LocationCheckType.BY_IP, isHardCheck: false));
        page.Save($"location-rejected-{language}");
        rejected.Notify(new("", LocationCheckType.BY_IP, isHardCheck: true));
        page.Save($"location-rejected-hard-{language}");
    }
}
