namespace Velkor.Zentrix.Location;

/// <summary>The player's location according to the server.</summary>
/// <param name="Method">How the location was determined.</param>
public sealed record LocationResponseData(AddressData Address, bool Blacklisted, string? Method);

public readonly record struct AddressData(string? Country, string? Region);
