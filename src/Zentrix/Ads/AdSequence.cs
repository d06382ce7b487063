using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Ads;

/// <summary>
/// Ads to watch one after another. SourceType is their purpose, for analytics. If RetryAllowed is set, the player can retry after a
/// failure.
/// </summary>
public readonly record struct AdSequence(string? SourceType, AdType Type, uint TotalCount, bool RetryAllowed);
