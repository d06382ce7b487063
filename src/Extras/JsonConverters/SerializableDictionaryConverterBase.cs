/*
 * Keeps the wrapper out of the JSON by handing its inner dictionary to the serializer in both
 * directions.
 */
using Newtonsoft.Json;

namespace Velkor.Extras.JsonConverters;

/// <summary>Converts a <see cref="SerializableDictionary{TKey, TValue}"/> to a plain JSON object.</summary>
public class SerializableDictionaryConverterBase<TKey, TValue> : JsonConverter where TKey : notnull
{
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is SerializableDictionary<TKey, TValue> source) serializer.Serialize(writer, source.Dictionary);
    }

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // An existing instance is reused, so references to it see the values that are read.
        var target = existingValue as SerializableDictionary<TKey, TValue> ?? new();
        // The property has no setter, so the dictionary is filled in place. Entries missing from
        // the JSON remain, and equal keys are overwritten.
        serializer.Populate(reader, target.Dictionary);
        return target;
    }

    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(SerializableDictionary<TKey, TValue>));
}
