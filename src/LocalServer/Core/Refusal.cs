namespace LocalServer.Core;

/// <summary>Thrown to refuse a request with an error code. The request's changes are rolled back.</summary>
sealed class Refusal(string code, string text) : Exception(text)
{
    public string Code => code;

    /// <summary>Commits the request's changes despite the refusal, for example a counted guess.</summary>
    public bool KeepsChanges { get; init; }

    /// <summary>The player ID that the caller claims, unverified. It is only for the log, to investigate missing rewards.</summary>
    public string? Caller { get; init; }
}
