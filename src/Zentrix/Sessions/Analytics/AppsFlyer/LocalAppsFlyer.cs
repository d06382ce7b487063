/*
 * Works without a network: the device id is a random GUID, the one conversion answer is a fixed
 * json, and events and user ids go to the EventLog.
 */
namespace Velkor.Zentrix.Sessions.Analytics.AppsFlyer;

/// <summary>Writes down what the service would get, and finds that every player came without an advertisement.</summary>
sealed class LocalAppsFlyer(EventLog log) : IAppsFlyer
{
    const string Name = "appsflyer";
    const string DEVICE_ID = "APPSFLYER_DEVICE_ID";

    public string DeviceId
    {
        get
        {
            // Created at the first reading and stored, so later readings give the same id.
            var preferences = App.Storage.Preferences;
            if (!preferences.Has(DEVICE_ID)) preferences.Set(DEVICE_ID, Guid.NewGuid().ToString());
            return preferences.Get(DEVICE_ID, "");
        }
    }

    public void Start(string developmentKey, string appleApplicationId, AppsFlyerConversionDataReceiver receiver) =>
        App.Clock.NextFrame(() =>
        {
            // The receiver may have gone in the frame between Start and this answer.
            if (receiver.IsAlive) receiver.OnConversionDataSuccess("""{ "af_status": "Organic" }""");
        });

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => log.Write(Name, name, values);

    public void SetCustomerUserId(string id) => log.WriteUserId(Name, id);
}
