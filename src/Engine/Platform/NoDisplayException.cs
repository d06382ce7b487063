namespace Velkor.Engine.Platform;

/// <summary>There is no display to open a window on.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);
