using System.Security.Cryptography;
using System.Text;

namespace LocalServer.Core;

/// <summary>
/// Remembers the answer to each idempotency key, so that a repeated request is not done again.
/// Answers may hold tokens: on the disk they can only be read by who knows the key.
/// </summary>
sealed class GivenAnswers
{
    readonly Database _database;
    readonly TimeProvider _time;

    public GivenAnswers(Database database, TimeProvider time)
    {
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
        if (key == "")
            return;
        using var cipher = CipherOf(key);
        var hidden = cipher.EncryptCbc(Encoding.UTF8.GetBytes(answer), Start);
        _database.Run($"insert into given_answers values ({NameOf(key)}, {hidden}, {_time.GetUtcNow().ToUnixTimeSeconds()})");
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
