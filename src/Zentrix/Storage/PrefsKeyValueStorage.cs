/*
 * Keeps each value as JSON in the device's preferences, under a name made of the player's id and
 * the key, so SetUserId must come before any other call.
 */
namespace Velkor.Zentrix.Storage;

/// <summary>A key-value store on this device, separate for each player.</summary>
public sealed class PrefsKeyValueStorage : BaseDisposable, IKeyValueStorage
{
    string _userId = "";

    public void SetUserId(string id) => _userId = id;

    public void Save<T>(string key, T value)
    {
        App.Storage.Preferences.Set(ScopedName(key), JsonConverter.SerializeToJson(value));
        App.Storage.Preferences.Flush();
    }

    public T Load<T>(string key, T defaultValue)
    {
        var name = ScopedName(key);
        return App.Storage.Preferences.Has(name)
            ? StoredJson.Read(name, App.Storage.Preferences.Get(name, ""), defaultValue)
            : defaultValue;
    }

    /// <summary>
    /// Doesn't flush, unlike Save; RemoteKeyValueStorage saves its list of keys right afterwards,
    /// which does.
    /// </summary>
    public void Delete(string key) => App.Storage.Preferences.Delete(ScopedName(key));

    /// <summary>
    /// Id "42" and key "sound" give "42_sound".
    /// </summary>
    string ScopedName(string key) => string.IsNullOrEmpty(_userId)
        ? throw new InvalidOperationException($"PrefsKeyValueStorage Can't load key:{key} by user id, call SetUserId() first!")
        : $"{_userId}_{key}";
}
