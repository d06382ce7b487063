using Velkor.Zentrix.Notifications;

namespace Velkor.Zentrix.Activities.History;

/// <summary>A list of results. While notifications are off it offers to switch them on.</summary>
public sealed class LastActivityScreenView : BaseViewBehaviour
{
    public required Node NotificationsRow { get; init; }
    public required Toggle NotificationsSwitch { get; init; }
    public required Template<HistoryElementView> ActivityElementViewTemplate { get; init; }
    public required Node ActivityElementsRoot { get; init; }
    public required Button CloseScreenButton { get; init; }

    public readonly record struct Ctx
    {
        public required ObservableValue<bool> NotificationsDisabled { get; init; }
        public required ReactiveEvent<PromptRequestData> TryPromptUserForPushNotifications { get; init; }
        public required ObservableCommand CloseScreenCommand { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        CloseScreenButton.Bind(ctx.CloseScreenCommand);
        NotificationsSwitch.IsOn = !ctx.NotificationsDisabled.Value;
        NotificationsRow.Active = ctx.NotificationsDisabled.Value;
        NotificationsSwitch.Changed += isOn =>
        {
            if (!ctx.NotificationsDisabled.Value) ctx.NotificationsDisabled.Value = !isOn;
            else ctx.TryPromptUserForPushNotifications.Notify(new() { Source = "account_change", ForcePromptShow = true });
        };
    }
}
