namespace Velkor.Zentrix.Notifications.Push;

/// <summary>The outside service that sends notifications to players.</summary>
public interface IPushService : IDisposable
{
    /// <summary>A notification, by its identifier, came while the player looks at the game.</summary>
    event Action<string, PushNotificationData>? ArrivedInForeground;

    /// <summary>Whose device this is, as the game calls the player; empty for nobody's.</summary>
    string ExternalId { get; }

    /// <summary>The player let the device show notifications.</summary>
    bool HasPermission { get; }

    /// <summary>The service sends something to this device.</summary>
    bool IsOptedIn { get; set; }

    void Initialize(string applicationKey);

    void Login(string externalId);

    void Logout();

    void SetLanguage(string languageCode);

    /// <summary>Asks the player, also after a refusal.</summary>
    Task<bool> RequestPermissionAsync();

    /// <summary>Takes away all notifications that can be seen.</summary>
    void ClearAll();
}
