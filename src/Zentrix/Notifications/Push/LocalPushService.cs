using Velkor.Framework.Console;

namespace Velkor.Zentrix.Notifications.Push;

/// <summary>
/// Stands in for the outside service: developers send notifications with the console,
/// <c>push Title | Text | zentrix://open?screen=main</c>, and the player is asked within the window.
/// </summary>
sealed class LocalPushService : BaseDisposable, IPushService
{
    const string PUSH_PERMISSION = "PUSH_PERMISSION";
    const string PUSH_OPTED_IN = "PUSH_OPTED_IN";

    TaskCompletionSource<bool>? _answer;
    int _sent;

    public event Action<string, PushNotificationData>? ArrivedInForeground;

    public string ExternalId { get; private set; } = "";

    public bool HasPermission
    {
        get => App.Storage.Preferences.Get(PUSH_PERMISSION, false);
        private set => App.Storage.Preferences.Set(PUSH_PERMISSION, value);
    }

    public bool IsOptedIn
    {
        get => App.Storage.Preferences.Get(PUSH_OPTED_IN, false);
        set => App.Storage.Preferences.Set(PUSH_OPTED_IN, value);
    }

    public void Initialize(string applicationKey) => AddUnsafe(DeveloperConsole.AddVariable("push").SubscribeToChanges(Send));

    public void Login(string externalId) => ExternalId = externalId;

    public void Logout() => ExternalId = "";

    // Developers write in the language they like.
    public void SetLanguage(string languageCode) { }

    public Task<bool> RequestPermissionAsync()
    {
        if (_answer is { Task.IsCompleted: false }) return _answer.Task;
        var answer = _answer = new TaskCompletionSource<bool>();
        var question = AttachComponent(App.Scenes.Top.Instantiate(PermissionQuestionTemplate.Build));
        question.SetCtx(isAllowed =>
        {
            question.Node.Destroy();
            HasPermission = isAllowed;
            answer.SetResult(isAllowed);
        });
        return answer.Task;
    }

    public void ClearAll() => App.Device.Notifications.ClearShown();

    void Send(string line)
    {
        var parts = line.Split('|', StringSplitOptions.TrimEntries);
        var push = new PushNotificationData { title = parts[0], body = parts.ElementAtOrDefault(1), metadata = parts.ElementAtOrDefault(2) };
        if (HasPermission && IsOptedIn) ArrivedInForeground?.Invoke($"push{++_sent}", push);
        else Debug.LogWarning("The player wants no notifications");
    }
}
