/*
 * Turns the shared link value into StartupSettings: the subscription made in the constructor runs
 * Parse, which replaces the whole settings value at once.
 */
namespace Velkor.Zentrix.Core.Profile;

/// <summary>Takes each link apart for those who act on it. Names and values stay as they are written, escapes included.</summary>
public sealed class UrlParserPm : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<AbsoluteUrlData> absoluteUrl { get; init; }
        public required ObservableValue<StartupSettings> startupSettings { get; init; }
    }

    public UrlParserPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.absoluteUrl.Subscribe(Parse));
    }

    void Parse(AbsoluteUrlData data)
    {
        var url = data.url ?? "";
        // Empty pieces are dropped, so an empty link gives no parts and a null target, while a
        // link without "://" gives the target "".
        var parts = Split(url, "?");
        _ctx.startupSettings.Value = new()
        {
            absoluteUrl = url,
            targetPath = parts.Length == 0 ? null : Split(parts[0], "://").ElementAtOrDefault(1) ?? "",
            arguments = ParseArguments(parts.ElementAtOrDefault(1) ?? ""),
            sourceType = data.sourceType,
        };
    }

    static Dictionary<string, string> ParseArguments(string query)
    {
        var arguments = new Dictionary<string, string>();
        // For "a=1&b&a=2" the result is a = 2: "b" has no equals sign and is skipped, and a
        // repeated name keeps its last value.
        foreach (var pair in Split(query, "&"))
            if (pair.Split('=') is [var name, var value, ..]) arguments[name] = value;
        return arguments;
    }

    static string[] Split(string text, string separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
