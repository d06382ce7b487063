using Newtonsoft.Json;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Storage;

/// <summary>Small values by key. Changes reach the disk with <see cref="Flush"/>.</summary>
public sealed class Preferences
{
    // Without this a text that looks like a date comes back changed.
    static readonly JsonSerializerSettings Json = new() { DateParseHandling = DateParseHandling.None, Formatting = Formatting.Indented };

    readonly string _path;
    readonly Dictionary<string, object> _values;
    bool _changed;

    internal Preferences(string path)
    {
        _path = path;
        _values = Load();
    }

    public bool Has(string key) => _values.ContainsKey(key);

    // A value of another kind than the fallback counts as absent.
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

    /// <summary>Brings the changes to the disk. What can't be written now is tried again the next time.</summary>
    public void Flush()
    {
        if (!_changed) return;
        try
        {
            WholeFile.Write(_path, JsonConvert.SerializeObject(_values, Json));
            _changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }

    void Put(string key, object value)
    {
        if (value.Equals(_values.GetValueOrDefault(key))) return;
        _values[key] = value;
        _changed = true;
    }

    Dictionary<string, object> Load()
    {
        if (!File.Exists(_path)) return [];
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, object>>(File.ReadAllText(_path), Json)
                ?? throw new JsonException("The file is empty");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences start anew, the damaged file is set aside: {e.Message}");
            SetAside();
            return [];
        }
    }

    void SetAside()
    {
        try
        {
            File.Move(_path, _path + ".damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }
}
