namespace Velkor.Zentrix.Storage;

/// <summary>A player's key-value store.</summary>
public interface IKeyValueStorage
{
    void Save<T>(string key, T value);

    T Load<T>(string key, T defaultValue);
}
