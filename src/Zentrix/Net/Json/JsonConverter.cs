using Newtonsoft.Json;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Turns objects into JSON and back; without settings the members are named as declared.</summary>
public static class JsonConverter
{
    public static string SerializeToJson(object? obj, JsonSerializerSettings? settings = null) =>
        obj is null ? "null" : JsonConvert.SerializeObject(obj, settings);

    /// <summary>On a worker thread: leave the object alone until it is done.</summary>
    public static Task<string> SerializeToJsonAsync(object? obj, JsonSerializerSettings? settings = null) =>
        Task.Run(() => SerializeToJson(obj, settings));

    public static T? DeserializeFromJson<T>(string jsonSource, JsonSerializerSettings? settings = null) =>
        JsonConvert.DeserializeObject<T>(jsonSource, settings);

    public static object? DeserializeFromJson(string jsonSource, Type type) => JsonConvert.DeserializeObject(jsonSource, type);

    public static Task<T?> DeserializeFromJsonAsync<T>(string jsonSource, JsonSerializerSettings? settings = null) =>
        Task.Run(() => DeserializeFromJson<T>(jsonSource, settings));

    /// <summary>Closes the reader.</summary>
    public static T? DeserializeFromStream<T>(StreamReader streamReader, JsonSerializerSettings? settings = null)
    {
        using var reader = new JsonTextReader(streamReader);
        return JsonSerializer.CreateDefault(settings).Deserialize<T>(reader);
    }

    /// <summary>Members that the text lacks keep their value.</summary>
    public static void PopulateObject(object target, string value, JsonSerializerSettings? settings = null) =>
        JsonConvert.PopulateObject(value, target, settings);

    /// <inheritdoc cref="PopulateObject"/>
    public static Task PopulateObjectAsync(object target, string value, JsonSerializerSettings? settings = null) =>
        Task.Run(() => PopulateObject(target, value, settings));

    public static T CloneViaJson<T>(T target) where T : notnull =>
        (T)DeserializeFromJson(SerializeToJson(target), target.GetType())!;
}
