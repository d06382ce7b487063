using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Velkor.Engine.Storage;

/// <summary>
/// A key-value store for credentials, in an encrypted file that only its owner may read. Every change is written at once.
/// </summary>
public sealed class Secrets
{
    const int KeySize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;

    readonly string _path;
    readonly FileWithBackup _file;
    byte[]? _key;
    Dictionary<string, string>? _values;
    bool _isUnsaved;

    internal Secrets(string path, string keyPath)
    {
        _path = path;
        _file = new(path, keyPath);
    }

    // Decrypted lazily: initializing the cipher would delay the start.
    Dictionary<string, string> Values => _values ??= _file.Read(Parse) ?? [];

    /// <summary>True when neither the file nor its backup was intact, and nothing has been written since.</summary>
    public bool AreLost => Values.Count == 0 && _file.IsLost;

    public string? Read(string key) => Values.GetValueOrDefault(key);

    public void Write(string key, string value)
    {
        Values[key] = value;
        Save();
    }

    public void Delete(string key)
    {
        if (Values.Remove(key)) Save();
    }

    /// <summary>
    /// Backs up the current files, with their time stamp as suffix. Call it before deleting secrets that may be needed again.
    /// </summary>
    public void BackUp() => _file.CopyAs($"{File.GetLastWriteTimeUtc(_path):yyyyMMdd-HHmmss}");

    /// <summary>Retries a write that failed.</summary>
    internal void Flush()
    {
        if (_isUnsaved) Save();
    }

    Dictionary<string, string> Parse(byte[][] files)
    {
        var text = Decrypt(files[0], files[1]);
        _key = files[1];
        return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
    }

    void Save()
    {
        _key ??= RandomNumberGenerator.GetBytes(KeySize);
        _isUnsaved = !_file.TryWrite(Encrypt(JsonConvert.SerializeObject(Values), _key), _key);
    }

    // The file contains the nonce, the tag and the encrypted text, in this order.
    static byte[] Encrypt(string text, byte[] key)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var file = new byte[NonceSize + TagSize + plain.Length];
        var nonce = file.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        return file;
    }

    static string Decrypt(byte[] file, byte[] key)
    {
        if (file.Length < NonceSize + TagSize) throw new CryptographicException("The file is cut short");
        var plain = new byte[file.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(file.AsSpan(0, NonceSize), file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize), plain);
        return Encoding.UTF8.GetString(plain);
    }
}
