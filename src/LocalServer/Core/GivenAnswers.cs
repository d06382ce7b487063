using System.Security.Cryptography;
using System.Text;

namespace LocalServer.Core;

/// <summary>
/// Remembers the answer to each idempotency key: what a request did isn't done again, and what it didn't do isn't done later.
/// Answers may hold tokens: on the disk they can only be read by who knows the key.
/// </summary>
sealed class GivenAnswers
{
    const int MostIdle = 200;
    const int LongestIdle = 10_000;

    readonly Database _database;
    readonly TimeProvider _time;
    readonly OrderedDictionary<string, string> _idle = [];

    public GivenAnswers(Database database, TimeProvider time)
    {
        // The library for secrets takes long to load, and the first request would wait for it.
        _ = Task.Run(() => NameOf(""));
        _database = database;
        _time = time;
        database.Create("""
            create table if not exists given_answers (
                key text primary key,
                answer text not null,
                at integer not null
            ) without rowid
            """);
        database.Run($"delete from given_answers where at < {time.GetUtcNow().AddDays(-7).ToUnixTimeSeconds()}");
    }

    public string? Find(string key)
    {
        if (_database.Value<byte[]>($"select answer from given_answers where key = {NameOf(key)}") is not { } answer)
            return null;
        using var cipher = CipherOf(key);
        return Encoding.UTF8.GetString(cipher.DecryptCbc(answer, Start));
    }

    public void Keep(string key, string answer)
    {
        using var cipher = CipherOf(key);
        var hidden = cipher.EncryptCbc(Encoding.UTF8.GetBytes(answer), Start);
        _database.Run($"insert into given_answers values ({NameOf(key)}, {hidden}, {_time.GetUtcNow().ToUnixTimeSeconds()})");
    }

    /// <summary>The first answer, if that changed nothing.</summary>
    public string? FindIdle(string key) => _idle.GetValueOrDefault(NameOf(key));

    /// <summary>
    /// Keeps an answer that changed nothing. There are many, but a copy of their request comes soon or never: the latest ones are
    /// enough, and need no disk. Long ones are lists, and to ask for a list never does anything.
    /// </summary>
    public void KeepIdle(string key, string answer)
    {
        if (answer.Length <= LongestIdle && _idle.TryAdd(NameOf(key), answer) && _idle.Count > MostIdle)
            _idle.RemoveAt(0);
    }

    // The same each time, since no key ever has a second answer.
    static byte[] Start => new byte[16];

    static string NameOf(string key) => Convert.ToHexString(Hash("name", key));

    static Aes CipherOf(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Hash("secret", key);
        return cipher;
    }

    static byte[] Hash(string use, string key) => SHA256.HashData(Encoding.UTF8.GetBytes($"{use} {key}"));
}
