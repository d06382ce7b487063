using System.Security.Cryptography;
using System.Text;

namespace LocalServer.Core;

/// <summary>
/// Stores the response to each idempotency key, so that a retry gets the same response and nothing is done twice. Responses may contain
/// tokens, so they are encrypted with the key.
/// </summary>
sealed class IdempotencyStore
{
    const int MaxInMemory = 200;
    const int MaxLengthInMemory = 10_000;

    readonly Database _database;
    readonly TimeProvider _time;
    readonly OrderedDictionary<string, string> _inMemory = [];
    DateTimeOffset _lastCleanup;

    public IdempotencyStore(Database database, TimeProvider time)
    {
        // Loads the cryptography library in the background; otherwise the first request would wait for it.
        _ = Task.Run(() => StoredKey(""));
        _database = database;
        _time = time;
    }

    public void AddTo(Api api) => api.AddMigrations("given_answers", """
        create table if not exists given_answers (
            key text primary key,
            answer text not null,
            at integer not null
        ) without rowid
        """);

    public string? Find(string key)
    {
        if (_database.Value<byte[]>($"select answer from given_answers where key = {StoredKey(key)}") is not { } response)
            return null;
        using var cipher = CipherOf(key);
        return Encoding.UTF8.GetString(cipher.DecryptCbc(response, ConstantIv));
    }

    public void Save(string key, string response)
    {
        DeleteOldIfDue();
        using var cipher = CipherOf(key);
        var encrypted = cipher.EncryptCbc(Encoding.UTF8.GetBytes(response), ConstantIv);
        _database.Run($"insert into given_answers values ({StoredKey(key)}, {encrypted}, {_time.GetUtcNow().ToUnixTimeSeconds()})");
    }

    /// <summary>The first response to the key, if that request changed nothing.</summary>
    public string? FindInMemory(string key) => _inMemory.GetValueOrDefault(StoredKey(key));

    /// <summary>
    /// Stores the response of a request that changed nothing. Retries come soon, so the latest responses are kept in memory only. Long ones
    /// are skipped: they are lists, whose requests never change anything.
    /// </summary>
    public void SaveInMemory(string key, string response)
    {
        if (response.Length <= MaxLengthInMemory && _inMemory.TryAdd(StoredKey(key), response) && _inMemory.Count > MaxInMemory)
            _inMemory.RemoveAt(0);
    }

    /// <summary>Deletes responses after a month. Runs once a day, because it reads the whole table.</summary>
    void DeleteOldIfDue()
    {
        var now = _time.GetUtcNow();
        // The difference is negative if the clock was set back.
        if ((now - _lastCleanup).Duration() < TimeSpan.FromDays(1))
            return;
        _lastCleanup = now;
        _database.Run($"delete from given_answers where at < {now.AddDays(-30).ToUnixTimeSeconds()}");
    }

    // A constant IV is safe here, because each key encrypts only one response.
    static byte[] ConstantIv => new byte[16];

    static string StoredKey(string key) => Convert.ToHexString(Hash("name", key));

    static Aes CipherOf(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Hash("secret", key);
        return cipher;
    }

    static byte[] Hash(string purpose, string key) => SHA256.HashData(Encoding.UTF8.GetBytes($"{purpose} {key}"));
}
