namespace Velkor.Zentrix.Location;

/// <summary>A question to the location gate. The source is for analytics; a hard check can't be evaded by closing its screen.</summary>
public readonly record struct LocationCheckData(string source, LocationCheckType type, bool isHardCheck);
