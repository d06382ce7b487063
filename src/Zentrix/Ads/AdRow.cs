using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Ads;

/// <summary>A row of advertisements to watch. The source type tells analytics what for; failures may offer to try again.</summary>
public readonly record struct AdRow(string? SourceType, AdvertisementType Type, uint TotalCount, bool RetryAllowed);
