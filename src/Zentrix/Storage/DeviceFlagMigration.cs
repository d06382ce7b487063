namespace Velkor.Zentrix.Storage;

/// <summary>Migration: moves flags from the device's store to the player's store.</summary>
public static class DeviceFlagMigration
{
    public static void Move(string key, IKeyValueStorage storage)
    {
        var preferences = App.Storage.Preferences;
        if (!preferences.Has(key)) return;
        storage.Save(key, preferences.Get(key, 0) == 1);
        preferences.Delete(key);
        preferences.Flush();
    }
}
