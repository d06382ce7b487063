namespace Velkor.Zentrix.Location;

/// <summary>Where the server believes the player to be.</summary>
/// <param name="Method">How the location was determined.</param>
public sealed record LocationResponseData(AddressData Address, bool Blacklisted, string? Method);

public readonly record struct AddressData(string? Country, string? Region);
