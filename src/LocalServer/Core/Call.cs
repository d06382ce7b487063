using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace LocalServer.Core;

/// <summary>One request while it is answered: who asks, when, with what, and the data to answer from.</summary>
sealed class Call
{
    /// <summary>Nobody needs more for a name, an address or a comment, and much of it is kept.</summary>
    public const int LongestText = 1000;

    readonly JsonElement _body;

    public Call(string body, HttpRequest request, Database data, GameServerOptions options)
    {
        try
        {
            _body = JsonDocument.Parse(string.IsNullOrWhiteSpace(body) ? "{}" : body).RootElement;
        }
        catch (JsonException)
        {
            throw new Refusal("bad_request", "The request is not JSON.");
        }
        Server = $"{request.Scheme}://{request.Host}/";
        Data = data;
        Options = options;
        Now = options.Time.GetUtcNow().ToUnixTimeSeconds();
        var key = request.Headers["Idempotency-Key"].ToString();
        Key = key == "" ? Guid.NewGuid().ToString() : key;
        if (key.Length > LongestText)
            throw new Refusal("bad_request", "The idempotency key is too long.");
    }

    /// <summary>The same each time that the caller asks for the same thing. A call without one is like no other.</summary>
    public string Key { get; }

    /// <summary>The feature knows by itself what it has done for the key, and wants to hear of it again.</summary>
    public bool IsRepeatable { get; set; }

    /// <summary>The id of the signed-in player.</summary>
    public string Player { get; set; } = "";

    /// <summary>In seconds since 1970, as all times here are.</summary>
    public long Now { get; }

    /// <summary>How often it has stepped back since the server started.</summary>
    public int ClockSetBacks { get; set; }

    /// <summary>Where the caller reaches this server.</summary>
    public string Server { get; }

    public Database Data { get; }
    public GameServerOptions Options { get; }

    /// <summary>They go out once the request has succeeded.</summary>
    public List<Mail> Mails { get; } = [];

    /// <summary>
    /// When something stored as due at a time really is. A time further off than the longest wait for it comes from a clock that
    /// was ahead once, and counts as now.
    /// </summary>
    public long Due(long time, long longestWait) => time > Now + longestWait ? Now : time;

    /// <summary>Chance that falls out the same each time for one subject.</summary>
    public Random Luck(string subject) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{Options.Seed} {subject}"))));

    public string Text(string member, int longest = LongestText) =>
        OptionalText(member) is { } text && text.Length <= longest ? text : throw Bad(member);

    public string? OptionalText(string member)
    {
        if (Find(member) is not { } value)
            return null;
        try
        {
            return value.GetString();
        }
        catch (InvalidOperationException)
        {
            throw Bad(member);
        }
    }

    public List<string> Texts(string member)
    {
        var texts = new List<string>();
        try
        {
            if (Find(member) is { } list)
                foreach (var text in list.EnumerateArray())
                    texts.Add(text.GetString() ?? throw Bad(member));
            return texts;
        }
        catch (InvalidOperationException)
        {
            throw Bad(member);
        }
    }

    public uint Number(string member) =>
        Find(member) is { ValueKind: JsonValueKind.Number } value && value.TryGetUInt32(out var number) ? number : throw Bad(member);

    /// <summary>Never so large that a sum of them could overflow.</summary>
    public double Real(string member) =>
        Find(member) is { ValueKind: JsonValueKind.Number } value && value.TryGetDouble(out var number) && Math.Abs(number) < 1e10
            ? number : throw Bad(member);

    public bool Flag(string member) => Find(member) is { ValueKind: JsonValueKind.True };

    /// <summary>An amount of money, in cents.</summary>
    public long Cents(string member) =>
        Find(member) is { ValueKind: JsonValueKind.Number } value && value.TryGetDecimal(out var amount) && amount is >= 0 and < 1e10m
            ? (long)Math.Round(amount * 100) : throw Bad(member);

    /// <summary>A dot leads into an inner object, as in "start_option.token".</summary>
    JsonElement? Find(string member)
    {
        var found = _body;
        try
        {
            foreach (var name in member.Split('.'))
                if (found.ValueKind != JsonValueKind.Object || !found.TryGetProperty(name, out found))
                    return null;
        }
        catch (InvalidOperationException)
        {
            // Another member's name has half a letter.
            throw Bad(member);
        }
        return found.ValueKind == JsonValueKind.Null ? null : found;
    }

    static Refusal Bad(string member) => new("bad_request", $"\"{member}\" is missing or wrong.");
}
