namespace Velkor.Zentrix.Sessions.Analytics.AppsFlyer;

/// <summary>The attribution service: it knows which advertisement brought a player here.</summary>
public interface IAppsFlyer
{
    /// <summary>The service's own id of this device.</summary>
    string DeviceId { get; }

    /// <summary>The receiver is told where the player came from. The device's own ids may be collected.</summary>
    void Start(string developmentKey, string appleApplicationId, AppsFlyerConversionDataReceiver receiver);

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    void SetCustomerUserId(string id);
}
