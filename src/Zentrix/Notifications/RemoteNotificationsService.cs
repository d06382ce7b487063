using Velkor.Framework.Console;

namespace Velkor.Zentrix.Notifications;

/// <summary>
/// Remote notifications. No external service sends them yet; developers can, with the console command <c>push Title | Text |
/// zentrix://open?screen=main</c>.
/// </summary>
public sealed class RemoteNotificationsService : BaseDisposable
{
    const string PushPermission = "PUSH_PERMISSION";
    const string PushOptedIn = "PUSH_OPTED_IN";

    readonly LocalNotificationsService _device;
    PermissionQuestionScreen? _prompt;
    int _sent;

    public RemoteNotificationsService(LocalNotificationsService device)
    {
        _device = device;
        Own(DeveloperConsole.AddVariable("push").SubscribeToChanges(Send));
    }

    /// <summary>Whether the player has allowed notifications.</summary>
    public bool HasPermission
    {
        get => App.Storage.Preferences.Get(PushPermission, false);
        private set => App.Storage.Preferences.Set(PushPermission, value);
    }

    /// <summary>Turns remote notifications for this device on or off. Turning them off also removes those already shown.</summary>
    public void EnablePushSubscription(bool enable)
    {
        if (enable == App.Storage.Preferences.Get(PushOptedIn, false)) return;
        if (!enable) App.Device.Notifications.ClearShown();
        App.Storage.Preferences.Set(PushOptedIn, enable);
    }

    /// <summary>Asks the player for permission unless it was granted before. After a refusal, it asks again.</summary>
    public async Task<bool> RequestPermissionAsync()
    {
        if (HasPermission || App.Device.IsDevelopmentEditor) return true;
        if (_prompt is not { IsAlive: true })
        {
            _prompt = AttachComponent(new PermissionQuestionScreen());
            _prompt.Node.SetParent(ScreensRoot.Find());
        }
        return HasPermission = await WhileAlive(_prompt.Answer);
    }

    void Send(string line)
    {
        var parts = line.Split('|', StringSplitOptions.TrimEntries);
        var push = new PushNotificationData(parts[0], parts.ElementAtOrDefault(1), parts.ElementAtOrDefault(2));
        if (HasPermission && App.Storage.Preferences.Get(PushOptedIn, false))
            _device.SchedulePushNotification($"push{++_sent}", push, App.Clock.UtcNow);
        else
            Log.Warning("The player wants no notifications");
    }
}
