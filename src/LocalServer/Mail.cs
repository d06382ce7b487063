namespace LocalServer;

/// <summary>A mail with a code that proves its receiver's address. None is really sent.</summary>
public sealed record Mail(string Email, string Code);
