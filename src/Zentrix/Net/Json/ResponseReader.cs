using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Deserializes responses. Invalid elements of lists are logged and left out.</summary>
public static class ResponseReader
{
    static readonly JsonSerializer Serializer = JsonSerializer.Create(JsonSettings.SnakeCaseSerializerSettings);

    static ResponseReader() => Serializer.Error += (_, args) =>
    {
        if (args.CurrentObject is not IList) return;
        Log.Exception(args.ErrorContext.Error);
        args.ErrorContext.Handled = true;
    };

    /// <summary>Members that are missing in the JSON keep their value.</summary>
    public static void Fill(object response, string text)
    {
        // Parse the whole text first: truncated JSON must fail instead of filling half a list.
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        Serializer.Populate(JToken.ReadFrom(reader).CreateReader(), response);
    }

    /// <summary>Reads one element, or returns null if it is invalid. For lists whose elements must keep their positions.</summary>
    public static T? TryRead<T>(JToken element) where T : class => Guard.Try(() => element.ToObject<T>(Serializer));

    /// <summary>
    /// Like <see cref="Guard.Try"/>, for elements that need another request. Network and server errors are rethrown, because they don't
    /// mean that the element is invalid.
    /// </summary>
    public static async Task<T?> TryReadAsync<T>(Func<Task<T>> read) where T : class?
    {
        try
        {
            return await read();
        }
        catch (Exception error) when (!ServerConnection.IsTransient(error))
        {
            Log.Exception(error);
            return null;
        }
    }
}
