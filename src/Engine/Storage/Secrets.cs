using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>Credentials by key, in an encrypted file that only its owner may read. Every change is written at once.</summary>
public sealed class Secrets
{
    const int KeySize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;

    readonly string _path;
    readonly string _keyPath;
    Dictionary<string, string>? _values;

    internal Secrets(string path, string keyPath)
    {
        _path = path;
        _keyPath = keyPath;
    }

    // Read when first needed: getting the cipher ready would delay the start.
    Dictionary<string, string> Values => _values ??= Load();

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

    Dictionary<string, string> Load()
    {
        if (!File.Exists(_path)) return [];
        try
        {
            var text = Decrypt(File.ReadAllBytes(_path), File.ReadAllBytes(_keyPath));
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
        }
        catch (Exception e) when (e is CryptographicException or JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The secrets can't be read and count as absent: {e.Message}");
            return [];
        }
    }

    void Save()
    {
        try
        {
            WholeFile.WritePrivate(_path, Encrypt(JsonConvert.SerializeObject(Values), KeyForWriting()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }

    byte[] KeyForWriting()
    {
        if (File.Exists(_keyPath) && File.ReadAllBytes(_keyPath) is { Length: KeySize } known) return known;
        var key = RandomNumberGenerator.GetBytes(KeySize);
        WholeFile.WritePrivate(_keyPath, key);
        return key;
    }

    // The file holds the nonce, the tag and the encrypted text, one after the other.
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
