namespace Velkor.Engine.Platform;

/// <summary>There is no display for the window, or a library for accessing it is missing: SDL reports both in the same way.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);
