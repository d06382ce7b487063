namespace Velkor.Zentrix.Net;

/// <summary>
/// Given along with calls that pay, buy or claim: while no answer has come, asking again for the same thing
/// is one request to the server, which does it once. Keep one for each thing that the player can ask for.
/// </summary>
/// <param name="value">Kept with something that is asked for only once, it holds until an answer comes, in a later run too.</param>
public sealed class IdempotencyKey(string? value = null)
{
    string? _request;
    string? _unanswered;

    /// <summary>The last answer may be one that the server gave before, and tell how things stood then.</summary>
    public bool IsRepeated { get; private set; }

    internal string For(string? request)
    {
        IsRepeated = _unanswered is not null && request == _request;
        if (!IsRepeated) (_request, _unanswered) = (request, value ?? NewValue());
        return _unanswered!;
    }

    internal void Repeat() => IsRepeated = true;

    internal void Answered(string value)
    {
        if (value == _unanswered) _unanswered = null;
    }

    internal static string NewValue() => Guid.NewGuid().ToString();
}
