namespace Velkor.Extras.JsonConverters;

/// <summary>A dictionary for serialized settings.</summary>
public class SerializableDictionary<TKey, TValue> where TKey : notnull
{
    public Dictionary<TKey, TValue> Dictionary { get; } = [];
}
