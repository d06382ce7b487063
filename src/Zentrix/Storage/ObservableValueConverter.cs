/*
 * Keeps only the inner value of an ObservableValue in JSON, using reflection because the type
 * argument is known only at run time.
 */
using Newtonsoft.Json;

namespace Velkor.Zentrix.Storage;

/// <summary>Serializes an observable value as its current value.</summary>
sealed class ObservableValueConverter : Newtonsoft.Json.JsonConverter
{
    public override bool CanConvert(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ObservableValue<>);

    public override void WriteJson(JsonWriter writer, object? observable, JsonSerializer serializer) =>
        serializer.Serialize(writer, observable!.GetType().GetProperty("Value")!.GetValue(observable));

    public override object? ReadJson(JsonReader reader, Type type, object? observable, JsonSerializer serializer)
    {
        var value = type.GetProperty("Value")!;
        // Fills the instance passed in instead of creating one, so the member must already hold an
        // observable when reading starts.
        value.SetValue(observable, serializer.Deserialize(reader, value.PropertyType));
        return observable;
    }
}
