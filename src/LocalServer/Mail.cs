namespace LocalServer;

/// <summary>An email with a verification code. The local server never really sends it.</summary>
public sealed record Mail(string Email, string Code);
