namespace Velkor.Zentrix.Sessions.Storage;

/// <summary>Small facts about the player, kept by key.</summary>
public interface IKeyValueStorage
{
    void Save<T>(string key, T value);

    T Load<T>(string key, T defaultValue);
}
