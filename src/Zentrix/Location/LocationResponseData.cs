namespace Velkor.Zentrix.Location;

/// <summary>Where the server believes the player to be.</summary>
/// <param name="method">How it found out.</param>
public sealed record LocationResponseData(AddressData address, bool blacklisted, string? method);

public readonly record struct AddressData(string? country, string? region);
