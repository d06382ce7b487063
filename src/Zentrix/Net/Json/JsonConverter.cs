using Newtonsoft.Json;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Serializes and deserializes JSON. Without settings, members keep their declared names.</summary>
public static class JsonConverter
{
    public static string SerializeToJson(object? obj, JsonSerializerSettings? settings = null) =>
        obj is null ? "null" : JsonConvert.SerializeObject(obj, settings);

    public static T? DeserializeFromJson<T>(string jsonSource, JsonSerializerSettings? settings = null) =>
        JsonConvert.DeserializeObject<T>(jsonSource, settings);

    public static object? DeserializeFromJson(string jsonSource, Type type) => JsonConvert.DeserializeObject(jsonSource, type);

    public static Task<T?> DeserializeFromJsonAsync<T>(string jsonSource, JsonSerializerSettings? settings = null) =>
        Task.Run(() => DeserializeFromJson<T>(jsonSource, settings));

    /// <summary>Members that are missing in the JSON keep their value.</summary>
    public static void PopulateObject(object target, string value, JsonSerializerSettings? settings = null) =>
        JsonConvert.PopulateObject(value, target, settings);
}
