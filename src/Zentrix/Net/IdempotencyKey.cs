namespace Velkor.Zentrix.Net;

/// <summary>
/// Given along with calls that pay, buy or claim: while no answer has come, asking again for the same thing
/// is one request to the server, which does it once. Keep one for each thing that the player can ask for.
/// </summary>
public sealed class IdempotencyKey
{
    string? _request;
    string? _unanswered;

    internal string For(string? request)
    {
        if (_unanswered is null || request != _request) (_request, _unanswered) = (request, NewValue());
        return _unanswered;
    }

    internal void Answered(string value)
    {
        if (value == _unanswered) _unanswered = null;
    }

    internal static string NewValue() => Guid.NewGuid().ToString();
}
