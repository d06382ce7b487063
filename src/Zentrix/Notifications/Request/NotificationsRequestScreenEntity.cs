using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications.Request;

/// <summary>Asks in the game's own words before the system asks, once on each device.</summary>
public sealed class NotificationsRequestScreenEntity : BaseDisposable
{
    const string REQUEST_SHOWN = "REQUEST_SHOWN";

    readonly Ctx _ctx;
    NotificationsRequestScreenView? _view;

    public readonly record struct Ctx
    {
        public required Template<NotificationsRequestScreenView> ViewPrefab { get; init; }

        /// <summary>Opens the screen; the callback learns whether the player agreed.</summary>
        public required ReactiveEvent<Action<bool>> ShowNotificationsRequestScreenEvent { get; init; }

        /// <summary>Opens the screen if it is of use; the callback is called when all is over.</summary>
        public required IReadOnlyReactiveEvent<Action> TryShowNotificationsRequiredScreen { get; init; }

        public required ObservableValue<bool> NotificationsDisabled { get; init; }
        public required ReactiveEvent<PromptRequestData> TryPromptUserForPushNotifications { get; init; }
        public required NotificationsService NotificationsService { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public NotificationsRequestScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.TryShowNotificationsRequiredScreen.Subscribe(TryShowNotificationsRequiredScreen));
        AddUnsafe(ctx.ShowNotificationsRequestScreenEvent.Subscribe(CreateView));
    }

    protected override void OnDispose() => DestroyView();

    void TryShowNotificationsRequiredScreen(Action? callback)
    {
        var preferences = App.Storage.Preferences;
        if (preferences.Get(REQUEST_SHOWN, 0) == 1 || _ctx.NotificationsService.Remote.GetCurrentPushPermission() == NotificationsPermission.Denied)
        {
            callback?.Invoke();
            return;
        }

        preferences.Set(REQUEST_SHOWN, 1);
        preferences.Flush();
        _ctx.ShowNotificationsRequestScreenEvent.Notify(isAllowed => OnClosed(isAllowed, callback));
    }

    void OnClosed(bool isAllowed, Action? callback)
    {
        if (isAllowed)
        {
            _ctx.TryPromptUserForPushNotifications.Notify(new() { Source = "pop_up", Callback = _ => callback?.Invoke(), ForcePromptShow = true });
            return;
        }
        _ctx.NotificationsDisabled.Value = true;
        callback?.Invoke();
    }

    void CreateView(Action<bool> callback)
    {
        _view = AttachComponent(_ctx.UiBuilderCtx.UiRoot.Instantiate(_ctx.ViewPrefab));
        _view.SetCtx(new()
        {
            onAllowButtonClick = () => Close(true),
            onNotAllowButtonClick = () => { },
            onCloseButtonClick = () => Close(false),
        });

        void Close(bool isAllowed)
        {
            callback(isAllowed);
            DestroyView();
        }
    }

    void DestroyView()
    {
        if (_view is { IsAlive: true }) _view.Node.Destroy();
        _view = null;
    }
}
