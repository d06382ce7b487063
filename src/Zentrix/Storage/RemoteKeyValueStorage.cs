using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Storage;

/// <summary>
/// A key-value store in the player's profile on the server. Unconfirmed changes are also stored on this device, and sent again in the next
/// session.
/// </summary>
public sealed class RemoteKeyValueStorage : BaseDisposable, IKeyValueStorage
{
    const string PropertiesToSyncSave = "PROPERTIES_TO_SYNC_SAVE";

    readonly ServerConnection _server;
    readonly PrefsKeyValueStorage _localStorage;
    readonly Dictionary<string, string> _customProperties;
    readonly List<string> _propertiesToSync = [];
    readonly HashSet<string> _sending = [];

    /// <param name="localStorage">The player's local store, for unconfirmed changes.</param>
    /// <param name="properties">The server's properties from the profile, as JSON by key.</param>
    public RemoteKeyValueStorage(ServerConnection server, PrefsKeyValueStorage localStorage, IReadOnlyDictionary<string, string> properties)
    {
        (_server, _localStorage, _customProperties) = (server, localStorage, new(properties));
        foreach (var key in localStorage.Load<string[]>(PropertiesToSyncSave, []))
        {
            if (localStorage.Load<string?>(key, null) is not { } text) continue;
            _customProperties[key] = text;
            _propertiesToSync.Add(key);
            Send(key);
        }
    }

    public void Save<T>(string key, T value)
    {
        if (value is null)
        {
            Log.Error($"Can't save key='{key}' via RemoteKeyValueStorage! Value can't be null");
            return;
        }
        var text = JsonConverter.SerializeToJson(value);
        _customProperties[key] = text;
        _localStorage.Save(key, text);
        if (!_propertiesToSync.Contains(key)) _propertiesToSync.Add(key);
        SavePropertiesToSync();
        Send(key);
    }

    public T Load<T>(string key, T defaultValue) =>
        _customProperties.TryGetValue(key, out var text) ? StoredJson.Read(key, text, defaultValue) : defaultValue;

    /// <summary>Sends one request at a time per key, so that an older value can't overwrite a newer one.</summary>
    async void Send(string key)
    {
        if (!_sending.Add(key)) return;
        string text;
        bool isSent;
        do
        {
            text = _customProperties[key];
            isSent = await TrySendAsync(key, text);
        }
        while (text != _customProperties[key]);
        _sending.Remove(key);

        if (!isSent) return;
        _propertiesToSync.Remove(key);
        _localStorage.Delete(key);
        SavePropertiesToSync();
    }

    /// <summary>Never completes once the player has signed out.</summary>
    async Task<bool> TrySendAsync(string key, string text)
    {
        try
        {
            await WhileAlive(_server.RequestAsync("profile/set-property", new { key, value = text }));
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return false;
        }
    }

    void SavePropertiesToSync() => _localStorage.Save(PropertiesToSyncSave, _propertiesToSync);
}
