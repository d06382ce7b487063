using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Location;

public sealed class LocationApiClient(ServerConnection server)
{
    public Task<LocationResponseData> GetLocationByIpData() => server.AskAsync<LocationResponseData>("geocoding/geoip");

    public Task<LocationResponseData> GetLocationData(float latitude, float longitude) =>
        server.AskAsync<LocationResponseData>("geocoding/lookup", new { latitude, longitude });
}

public sealed record LocationResponseData(AddressData address, bool blacklisted, string? method);

public readonly record struct AddressData(string? country, string? region);
