using System.Text;
using Newtonsoft.Json;

namespace Velkor.Engine.Storage;

/// <summary>A key-value store for small values. <see cref="Flush"/> writes the changes to disk.</summary>
public sealed class Preferences
{
    // By default, the JSON library converts texts that look like dates.
    static readonly JsonSerializerSettings Json = new() { DateParseHandling = DateParseHandling.None, Formatting = Formatting.Indented };

    readonly FileWithBackup _file;
    readonly Dictionary<string, object> _values;
    bool _changed;

    internal Preferences(string path)
    {
        _file = new(path);
        _values = _file.Read(Parse) ?? [];
    }

    public bool Has(string key) => _values.ContainsKey(key);

    // A value with another type than the fallback counts as absent.
    public string Get(string key, string fallback) => _values.GetValueOrDefault(key) as string ?? fallback;
    public bool Get(string key, bool fallback) => _values.GetValueOrDefault(key) is bool flag ? flag : fallback;
    public int Get(string key, int fallback) => _values.GetValueOrDefault(key) is long number and >= int.MinValue and <= int.MaxValue ? (int)number : fallback;
    public double Get(string key, double fallback) => _values.GetValueOrDefault(key) switch
    {
        double number => number,
        long number => number,
        _ => fallback
    };

    public void Set(string key, string value) => Put(key, value);
    public void Set(string key, bool value) => Put(key, value);
    public void Set(string key, int value) => Put(key, (long)value);
    public void Set(string key, double value) => Put(key, value);

    public void Delete(string key) => _changed |= _values.Remove(key);

    /// <summary>Writes the changes to disk. Returns false if that fails; the next call retries.</summary>
    public bool Flush()
    {
        if (_changed) _changed = !_file.TryWrite(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(_values, Json)));
        return !_changed;
    }

    void Put(string key, object value)
    {
        if (value.Equals(_values.GetValueOrDefault(key))) return;
        _values[key] = value;
        _changed = true;
    }

    static Dictionary<string, object> Parse(byte[][] file) =>
        JsonConvert.DeserializeObject<Dictionary<string, object>>(Encoding.UTF8.GetString(file[0]), Json)
            ?? throw new JsonException("The file is empty");
}
