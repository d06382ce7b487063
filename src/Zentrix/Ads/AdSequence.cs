using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Ads;

/// <summary>A sequence of ads to watch. SourceType tells analytics what for. RetryAllowed offers a retry after failures.</summary>
public readonly record struct AdSequence(string? SourceType, AdvertisementType Type, uint TotalCount, bool RetryAllowed);
