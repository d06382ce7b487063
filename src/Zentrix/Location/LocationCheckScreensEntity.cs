using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Location;

/// <summary>Shows why the player can't go on, one screen at a time.</summary>
public sealed class LocationCheckScreensEntity : BaseDisposable
{
    readonly Ctx _ctx;
    readonly LocationCheckScreensView _view;
    LocationScreenEntity? _activeSubscreen;
    (Template<LocationScreenView>, bool) _shown;

    public readonly record struct Ctx
    {
        public required Template<LocationCheckScreensView> viewTemplate { get; init; }
        public required ReadOnlyObservableValue<bool> locationAccessRequestedFirst { get; init; }

        /// <summary>The action runs when the player has closed the screen.</summary>
        public required IReadOnlyReactiveEvent<Action> showLocationRequestScreenEvent { get; init; }

        public required IReadOnlyReactiveEvent<LocationCheckData> showLocationNotAccessScreenEvent { get; init; }
        public required IReadOnlyReactiveEvent<LocationCheckData> showLocationRejectedScreenEvent { get; init; }
        public required ReactiveTrigger closeScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public LocationCheckScreensEntity(Ctx ctx)
    {
        _ctx = ctx;
        _view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.viewTemplate));
        var supportMailUrl = ctx.UiBuilderCtx.Settings.ExternalLinksSettings.supportMailUrl;
        _view.SetCtx(() => App.Device.OpenAddress(supportMailUrl));
        AddUnsafe(ctx.showLocationRequestScreenEvent.Subscribe(ShowLocationRequestedScreen));
        AddUnsafe(ctx.showLocationNotAccessScreenEvent.Subscribe(ShowLocationNotAllowScreen));
        AddUnsafe(ctx.showLocationRejectedScreenEvent.Subscribe(ShowLocationRejectedScreen));
        AddUnsafe(ctx.closeScreen.Subscribe(CloseSubscreen));
    }

    protected override void OnDispose() => _activeSubscreen?.Dispose();

    void ShowLocationRequestedScreen(Action? screenClosed) => Show(_view.LocationRequestScreenViewTemplate, true, screenClosed);

    void ShowLocationNotAllowScreen(LocationCheckData checkData) => Show(
        _ctx.locationAccessRequestedFirst.Value && !checkData.isHardCheck
            ? _view.LocationNotAllowWithSettingsScreenViewTemplate
            : _view.LocationNotAllowScreenViewTemplate,
        !checkData.isHardCheck);

    void ShowLocationRejectedScreen(LocationCheckData checkData) => Show(_view.LocationRejectScreenViewTemplate, !checkData.isHardCheck);

    void Show(Template<LocationScreenView> template, bool buttonsEnabled, Action? screenClosed = null)
    {
        // A repeated refusal leaves the screen as it is.
        if (_activeSubscreen is not null && _shown == (template, buttonsEnabled)) return;
        CloseSubscreen();
        _shown = (template, buttonsEnabled);
        _activeSubscreen = new LocationScreenEntity(new()
        {
            viewTemplate = template,
            buttonsEnabled = buttonsEnabled,
            screenClosed = () =>
            {
                _ctx.closeScreen.Notify();
                screenClosed?.Invoke();
            },
            root = _view.Screens,
        });
        _view.Node.Active = true;
    }

    void CloseSubscreen()
    {
        _activeSubscreen?.Dispose();
        _activeSubscreen = null;
        _view.Node.Active = false;
    }
}
