namespace Velkor.Zentrix.Core.Profile;

/// <summary>The link that the program last followed.</summary>
public readonly record struct AbsoluteUrlData
{
    public required string? url { get; init; }
    public required AbsoluteUrlSourceType sourceType { get; init; }
}
