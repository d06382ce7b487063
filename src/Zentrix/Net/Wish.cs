namespace Velkor.Zentrix.Net;

/// <summary>
/// One thing that the player wants, such as an entry, a payout or a reward: however often the server is asked for it, it is
/// done once. Whoever wants something new makes a new wish.
/// </summary>
/// <param name="key">Kept with what is wanted, it makes the same wish in a later run.</param>
public sealed class Wish(string? key = null)
{
    object? _request;
    int _timesSent;

    /// <summary>The server has done it, or refused.</summary>
    public bool IsAnswered { get; private set; }

    /// <summary>The last answer may be one that the server gave before, and tell how things stood then.</summary>
    public bool IsRepeated => _timesSent > 1;

    internal string Key { get; } = key ?? NewKey();

    public static string NewKey() => Guid.NewGuid().ToString();

    /// <summary>This one, if the same was asked for last and got no answer; otherwise a new one.</summary>
    public Wish For(object request) => !IsAnswered && request.Equals(_request) ? this : new() { _request = request };

    internal void Sent() => _timesSent++;

    internal void Answered() => IsAnswered = true;
}
