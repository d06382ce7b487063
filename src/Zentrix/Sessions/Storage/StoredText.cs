using Newtonsoft.Json;

namespace Velkor.Zentrix.Sessions.Storage;

/// <summary>Reads the JSON text that a store keeps for a key.</summary>
static class StoredText
{
    /// <summary>A damaged text counts as absent.</summary>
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
