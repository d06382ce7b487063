namespace Velkor.Zentrix.Sessions.Storage;

public interface IExtendedKeyValueStorage : IKeyValueStorage
{
    bool HasKey(string key);

    void Delete(string key);
}
