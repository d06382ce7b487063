using Newtonsoft.Json;

namespace Velkor.Zentrix.Storage;

static class StoredJson
{
    /// <summary>Parses a stored value. Returns the default value if the JSON is invalid.</summary>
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
