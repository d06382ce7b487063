using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Reads what the server says. One strange element doesn't keep the player from a whole list: it is logged and left out.</summary>
public static class AnswerReader
{
    static readonly JsonSerializer _serializer = JsonSerializer.Create(JsonSettings.SnakeCaseSerializerSettings);

    static AnswerReader() => _serializer.Error += (_, args) =>
    {
        if (args.CurrentObject is not IList) return;
        Log.Exception(args.ErrorContext.Error);
        args.ErrorContext.Handled = true;
    };

    /// <summary>Members that the text lacks keep their value.</summary>
    public static void Fill(object answer, string text)
    {
        // As a whole first: a text that breaks off is no answer, not even half a list.
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        _serializer.Populate(JToken.ReadFrom(reader).CreateReader(), answer);
    }

    /// <summary>For lists in which an element that can't be read must keep its place: it is empty there.</summary>
    public static T? TryRead<T>(JToken element) where T : class => Guard.Try(() => element.ToObject<T>(_serializer));

    /// <summary>
    /// Like <see cref="Guard.Try"/>, for an element about which the server has to be asked more. That may get no answer, which
    /// isn't the element's fault, and fails.
    /// </summary>
    public static async Task<T?> TryReadAsync<T>(Func<Task<T>> read) where T : class?
    {
        try
        {
            return await read();
        }
        catch (Exception error) when (!ServerConnection.IsUnanswered(error))
        {
            Log.Exception(error);
            return null;
        }
    }
}
