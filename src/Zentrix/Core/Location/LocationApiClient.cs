/*
 * Asks the server for a place, either without coordinates through geocoding/geoip or with them
 * through geocoding/lookup. Both calls return the same LocationResponseData, so a caller can
 * handle the answers alike.
 */
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Location;

public sealed class LocationApiClient(string apiUrl, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(new() { ApiUrl = apiUrl }, authData)
{
    public Task<LocationResponseData> GetLocationByIpData() =>
        PostWithAuthAndDeserializeToAsync<LocationResponseData>("geocoding/geoip");

    public Task<LocationResponseData> GetLocationData(float latitude, float longitude) =>
        PostWithAuthAndDeserializeToAsync<LocationRequestData, LocationResponseData>(
            "geocoding/lookup", new() { latitude = latitude, longitude = longitude });
}

public sealed class LocationRequestData : BaseAuthorizedRequestData
{
    public required float latitude { get; init; }
    public required float longitude { get; init; }
}

/// <summary>
/// The address is a struct and so never null; a reader has to test its country and region instead.
/// </summary>
public sealed record LocationResponseData(AddressData address, bool blacklisted, string? method);

public readonly record struct AddressData(string? country, string? region);
