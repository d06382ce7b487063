namespace LocalServer.Core;

/// <summary>Says no to the player; whatever the request had changed is undone.</summary>
sealed class Refusal(string code, string text) : Exception(text)
{
    public string Code => code;

    /// <summary>What the request has changed stays, for example a guess that was counted.</summary>
    public bool KeepsChanges { get; init; }

    /// <summary>Who the caller says they are, without a proof: the log tells it to whoever looks for a missing reward.</summary>
    public string? Caller { get; init; }
}
