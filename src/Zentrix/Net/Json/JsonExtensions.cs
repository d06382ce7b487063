using Newtonsoft.Json;

namespace Velkor.Zentrix.Net.Json;

public static class JsonExtensions
{
    /// <summary>Fills the object on a worker thread; without a text it stays as it is.</summary>
    public static Task PopulateObjectAsync(this object? to, string? data, JsonSerializerSettings? deserializerSettings) =>
        to is null || string.IsNullOrEmpty(data) ? Task.CompletedTask : JsonConverter.PopulateObjectAsync(to, data, deserializerSettings);
}
