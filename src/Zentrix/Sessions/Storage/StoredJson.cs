using Newtonsoft.Json;

namespace Velkor.Zentrix.Sessions.Storage;

/// <summary>Parses a stored JSON value.</summary>
static class StoredJson
{
    /// <summary>Invalid JSON counts as missing.</summary>
    public static T Read<T>(string key, string text, T defaultValue)
    {
        try
        {
            return JsonConverter.DeserializeFromJson(text, typeof(T)) is T value ? value : defaultValue;
        }
        catch (JsonException error)
        {
            Log.Error($"The stored {key} can't be read: {error.Message}");
            return defaultValue;
        }
    }
}
