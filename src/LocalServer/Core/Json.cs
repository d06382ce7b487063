using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer.Core;

/// <summary>Serializes responses. The serializer of .NET compiles code for each type, which would delay the start.</summary>
static class Json
{
    public static string Write(object value)
    {
        using var text = new MemoryStream();
        using (var json = new Utf8JsonWriter(text))
            Write(json, value);
        return Encoding.UTF8.GetString(text.ToArray());
    }

    static void Write(Utf8JsonWriter json, object value)
    {
        switch (value)
        {
            case string text: json.WriteStringValue(text); break;
            case bool flag: json.WriteBooleanValue(flag); break;
            case IFormattable number: json.WriteRawValue(number.ToString(null, CultureInfo.InvariantCulture)); break;
            case JsonNode node: node.WriteTo(json); break;
            case Dictionary<string, string> texts: WriteTexts(json, texts); break;
            case IEnumerable items: WriteItems(json, items); break;
            default: WriteMembers(json, value); break;
        }
    }

    static void WriteTexts(Utf8JsonWriter json, Dictionary<string, string> texts)
    {
        json.WriteStartObject();
        foreach (var (name, text) in texts)
            json.WriteString(name, text);
        json.WriteEndObject();
    }

    static void WriteItems(Utf8JsonWriter json, IEnumerable items)
    {
        json.WriteStartArray();
        foreach (var item in items)
            Write(json, item);
        json.WriteEndArray();
    }

    /// <summary>Omits null members. Names are written in snake case, as in "participation_id".</summary>
    static void WriteMembers(Utf8JsonWriter json, object value)
    {
        json.WriteStartObject();
        foreach (var property in value.GetType().GetProperties())
        {
            if (property.GetValue(value) is not { } member)
                continue;
            json.WritePropertyName(JsonNamingPolicy.SnakeCaseLower.ConvertName(property.Name));
            Write(json, member);
        }
        json.WriteEndObject();
    }
}
