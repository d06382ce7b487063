namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize for a row of places; the winner's index is 0, and both ends are included.</summary>
public readonly record struct PrizeTier(Prize reward, uint fromPlaceIndex, uint toPlaceIndex);
