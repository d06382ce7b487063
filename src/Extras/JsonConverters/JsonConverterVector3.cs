/*
 * Keeps the conversion in the static Read and Write, which the overrides call and
 * JsonConverterQuaternion uses directly for its angles.
 */
using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Velkor.Extras.JsonConverters;

/// <summary>Converts a vector to an object with x, y and z, with three decimals.</summary>
public sealed class JsonConverterVector3 : JsonConverterBase<Vector3>
{
    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => Read(reader);

    protected override void WriteJsonValue(Vector3 sourceValue, JsonWriter writer, JsonSerializer serializer) => Write(writer, sourceValue);

    /// <summary>Missing components are 0, and other properties are ignored.</summary>
    internal static Vector3 Read(JsonReader reader)
    {
        // Consumes the whole object up to its closing brace. JSON that isn't an object, including
        // null, throws.
        var json = JObject.Load(reader);
        return new(Component("x"), Component("y"), Component("z"));

        // The name's case doesn't matter, so "X" also matches, and a JSON null counts as 0.
        float Component(string name) => (float?)json.GetValue(name, StringComparison.OrdinalIgnoreCase) ?? 0;
    }

    internal static void Write(JsonWriter writer, Vector3 vector)
    {
        writer.WriteStartObject();
        foreach (var (name, value) in new[] { ("x", vector.X), ("y", vector.Y), ("z", vector.Z) })
        {
            writer.WritePropertyName(name);
            // Further decimals are cut off, so 1.2349 becomes 1.234 and -1.2349 becomes -1.234.
            writer.WriteValue(JsonLibraryExtensions.Round(value));
        }
        writer.WriteEndObject();
    }
}
