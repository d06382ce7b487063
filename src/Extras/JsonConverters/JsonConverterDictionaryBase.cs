/*
 * Reads and writes a dictionary as a JSON object, while subclasses translate between keys and
 * property names. ReadJson takes one property per pass of its loop and lets ReadValue either fill
 * the existing value or create a new one. KeyFromString must accept what KeyToString returns, or
 * written data can't be read back.
 */
using Newtonsoft.Json;

namespace Velkor.Extras.JsonConverters;

/// <summary>Converts dictionaries whose keys aren't strings.</summary>
public abstract class JsonConverterDictionaryBase<TKey, TValue> : JsonConverterBase<Dictionary<TKey, TValue?>> where TKey : notnull
{
    /// <summary>Merges the JSON into the existing dictionary. Existing values are updated, not replaced.</summary>
    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var target = existingValue as Dictionary<TKey, TValue?> ?? [];
        if (reader.TokenType != JsonToken.StartObject)
        {
            Log.Error(LogMsg("reader.TokenType != JsonToken.StartObject! returning default"));
            // Steps over the children of an unexpected array, so the caller continues after it.
            reader.Skip();
            return target;
        }
        while (reader.Read() && reader.TokenType != JsonToken.EndObject)
        {
            if (reader.TokenType != JsonToken.PropertyName) throw new JsonSerializationException("Can't read key from dictionary => no key");
            var key = KeyFromString((string)reader.Value!);
            // Moves from the property name to its value, where ReadValue expects the reader.
            reader.Read();
            // Keys absent from the JSON keep their values, and a repeated key merges into the
            // value read before it.
            target[key] = ReadValue(reader, target.GetValueOrDefault(key), serializer);
        }
        return target;
    }

    protected override void WriteJsonValue(Dictionary<TKey, TValue?> sourceValue, JsonWriter writer, JsonSerializer serializer)
    {
        writer.WriteStartObject();
        foreach (var (key, value) in sourceValue)
        {
            writer.WritePropertyName(KeyToString(key));
            serializer.Serialize(writer, value);
        }
        writer.WriteEndObject();
    }

    protected abstract TKey KeyFromString(string keyStr);
    protected abstract string KeyToString(TKey key);

    static TValue? ReadValue(JsonReader reader, object? existing, JsonSerializer serializer)
    {
        // JSON null overwrites an existing value with the default, such as 0 for int.
        if (reader.TokenType == JsonToken.Null) return default;
        // Only objects are merged. Numbers, strings and arrays are read anew, so an existing list
        // is replaced, not extended.
        if (reader.TokenType != JsonToken.StartObject || existing is null) return serializer.Deserialize<TValue>(reader);
        serializer.Populate(reader, existing);
        // A struct was boxed as a copy, so the caller has to store the result again.
        return (TValue)existing;
    }
}
