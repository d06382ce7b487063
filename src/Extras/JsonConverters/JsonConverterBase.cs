/*
 * Gives typed converters a shared null check and type test; WriteJson casts the value and passes
 * it to the subclass's WriteJsonValue.
 */
using Newtonsoft.Json;

namespace Velkor.Extras.JsonConverters;

public abstract class JsonConverterBase<T> : JsonConverter
{
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not null)
        {
            WriteJsonValue((T)value, writer, serializer);
            return;
        }
        // A property name may already be written, and it needs a value to keep the JSON valid.
        writer.WriteNull();
        Log.Error(LogMsg("Value was null. Called WriteNull"));
    }

    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(T));

    protected abstract void WriteJsonValue(T sourceValue, JsonWriter writer, JsonSerializer serializer);

    protected string LogMsg(string msg) => $"{GetType().Name}: {msg}";
}
