using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Location;

/// <summary>What the server found out; the position is empty when none was taken.</summary>
public readonly record struct LocationCheckResultData(
    string? method, string? addressCountry, string? addressRegion, bool isBlacklisted, LocationFix locationInfo);
