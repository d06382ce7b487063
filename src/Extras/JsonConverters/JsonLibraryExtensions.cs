using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Velkor.Extras.JsonConverters;

/// <summary>JSON serialization with support for vectors, rotations and the names of enum values.</summary>
public static class JsonLibraryExtensions
{
    public static readonly JsonConverter[] converters =
        [new StringEnumConverter(), new JsonConverterVector3(), new JsonConverterQuaternion()];

    public static readonly JsonSerializerSettings settings = new() { Converters = converters };

    public static readonly JsonSerializer serializer = JsonSerializer.Create(settings);

    /// <summary>Returns an empty string if the object can't be serialized.</summary>
    public static string Serialize(object? obj)
    {
        try
        {
            return JsonConvert.SerializeObject(obj, settings);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return "";
        }
    }

    /// <summary>Leaves the writer open.</summary>
    public static void SerializeTo(object? obj, StreamWriter streamWriter)
    {
        using var writer = new JsonTextWriter(streamWriter) { CloseOutput = false };
        serializer.Serialize(writer, obj);
    }

    public static void Populate(object obj, string str) => JsonConvert.PopulateObject(str, obj, settings);

    /// <summary>Leaves the reader open.</summary>
    public static void PopulateFrom(object obj, StreamReader streamReader)
    {
        using var reader = new JsonTextReader(streamReader) { CloseInput = false };
        serializer.Populate(reader, obj);
    }

    /// <summary>Truncates to three decimals.</summary>
    public static float Round(float v) => (long)(v * 1000) / 1000f;
}
