namespace Velkor.Zentrix.Net;

/// <summary>
/// An idempotency key for one action of the player, such as an entry, a withdrawal or a reward. Retries share it, so the server processes
/// the action only once. Every new action needs a new instance.
/// </summary>
/// <param name="key">A stored key, to continue the same action after a restart.</param>
public sealed class IdempotencyKey(string? key = null)
{
    object? _request;
    int _timesSent;

    /// <summary>The server has processed or refused the request.</summary>
    public bool IsCompleted { get; private set; }

    /// <summary>The request was sent more than once, so the response may be a stored one with outdated data.</summary>
    public bool WasRetried => _timesSent > 1;

    internal string Value { get; } = key ?? NewValue();

    public static string NewValue() => Guid.NewGuid().ToString();

    /// <summary>Returns this key if the same request still has no response; otherwise a new one.</summary>
    public IdempotencyKey ForRequest(object request) => !IsCompleted && request.Equals(_request) ? this : new() { _request = request };

    internal void Sent() => _timesSent++;

    internal void Complete() => IsCompleted = true;
}
