using Newtonsoft.Json;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Serializes UTC times as ticks.</summary>
sealed class TicksConverter : JsonConverter<DateTime>
{
    public override void WriteJson(JsonWriter writer, DateTime time, JsonSerializer serializer) => writer.WriteValue(time.Ticks);

    public override DateTime ReadJson(JsonReader reader, Type type, DateTime existing, bool hasExisting, JsonSerializer serializer) =>
        new(serializer.Deserialize<long>(reader), DateTimeKind.Utc);
}
