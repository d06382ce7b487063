namespace Velkor.Engine.Platform;

/// <summary>There is no display to open a window on, or a library to reach it is missing: SDL says the same of both.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);
