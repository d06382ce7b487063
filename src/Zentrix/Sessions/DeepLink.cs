namespace Velkor.Zentrix.Sessions;

/// <summary>A deep link: zentrix://open?screen=main has the target "open" and one argument.</summary>
/// <param name="Target">Null if there is no link.</param>
/// <param name="Arguments">Names and values stay URL-encoded.</param>
public sealed record DeepLink(string? Target, IReadOnlyDictionary<string, string> Arguments)
{
    public static DeepLink Read(string address)
    {
        var parts = Split(address, "?");
        var target = parts.Length == 0 ? null : Split(parts[0], "://").ElementAtOrDefault(1) ?? "";
        return new(target, ReadArguments(parts.ElementAtOrDefault(1) ?? ""));
    }

    static Dictionary<string, string> ReadArguments(string query)
    {
        var arguments = new Dictionary<string, string>();
        foreach (var pair in Split(query, "&"))
            if (pair.Split('=') is [var name, var value, ..]) arguments[name] = value;
        return arguments;
    }

    static string[] Split(string text, string separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
