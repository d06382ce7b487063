using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace LocalServer.Core;

/// <summary>The context of one request: player, time, body and database.</summary>
sealed class Call
{
    /// <summary>Maximum length of texts in a request, such as names and comments. Many of them are stored.</summary>
    public const int MaxTextLength = 1000;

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
        BaseUrl = $"{request.Scheme}://{request.Host}/";
        Data = data;
        Options = options;
        Now = options.Time.GetUtcNow().ToUnixTimeSeconds();
        var key = request.Headers["Idempotency-Key"].ToString();
        Key = key == "" ? Guid.NewGuid().ToString() : key;
        if (key.Length > MaxTextLength)
            throw new Refusal("bad_request", "The idempotency key is too long.");
    }

    /// <summary>The idempotency key: the same for every retry of a request. Requests without one get a random key.</summary>
    public string Key { get; }

    /// <summary>The endpoint handles retries itself: if it has changed something, its response isn't stored for the key.</summary>
    public bool HandlesRetries { get; set; }

    /// <summary>The id of the signed-in player.</summary>
    public string Player { get; set; } = "";

    /// <summary>Unix time in seconds, like all times here.</summary>
    public long Now { get; }

    /// <summary>How often the system clock was set back since the server started.</summary>
    public int ClockSetBacks { get; set; }

    /// <summary>This server's base URL, as the caller reaches it.</summary>
    public string BaseUrl { get; }

    public Database Data { get; }
    public GameServerOptions Options { get; }

    /// <summary>Whether the request has deleted an account, whose data must not remain in any copy of the database.</summary>
    public bool HasDeletedAccount { get; set; }

    /// <summary>Emails to send after the request has succeeded.</summary>
    public List<Mail> Mails { get; } = [];

    /// <summary>
    /// Corrects a stored due time. If it is further away than the longest possible wait, it was stored while the clock was ahead, and
    /// counts as due now.
    /// </summary>
    public long ClampDueTime(long time, long maxWait) => time > Now + maxWait ? Now : time;

    /// <summary>A random generator seeded by the subject, so it returns the same sequence every time.</summary>
    public Random SeededRandom(string subject) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{Options.Seed} {subject}"))));

    public string Text(string member, int maxLength = MaxTextLength) =>
        OptionalText(member) is { } text && text.Length <= maxLength ? text : throw Bad(member);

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

    /// <summary>A number within ±10 billion, so that sums can't overflow.</summary>
    public double Real(string member) =>
        Find(member) is { ValueKind: JsonValueKind.Number } value && value.TryGetDouble(out var number) && Math.Abs(number) < 1e10
            ? number : throw Bad(member);

    public bool Flag(string member) => Find(member) is { ValueKind: JsonValueKind.True };

    /// <summary>An amount of money, in cents.</summary>
    public long Cents(string member) =>
        Find(member) is { ValueKind: JsonValueKind.Number } value && value.TryGetDecimal(out var amount) && amount is >= 0 and < 1e10m
            ? (long)Math.Round(amount * 100) : throw Bad(member);

    /// <summary>Dots address nested objects, as in "start_option.token".</summary>
    JsonElement? Find(string member)
    {
        var element = _body;
        try
        {
            foreach (var name in member.Split('.'))
                if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty(name, out element))
                    return null;
        }
        catch (InvalidOperationException)
        {
            // Another member's name contains an unpaired surrogate.
            throw Bad(member);
        }
        return element.ValueKind == JsonValueKind.Null ? null : element;
    }

    static Refusal Bad(string member) => new("bad_request", $"\"{member}\" is missing or wrong.");
}
