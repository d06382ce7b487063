namespace LocalServer.Core;

/// <summary>Says no to the player; whatever the request had changed is undone.</summary>
sealed class Refusal(string code, string text) : Exception(text)
{
    public string Code => code;

    /// <summary>What the request has changed stays, for example a guess that was counted.</summary>
    public bool KeepsChanges { get; init; }
}
