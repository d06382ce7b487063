using LocalServer.Core;

namespace LocalServer.Services;

/// <summary>Says whether money games are allowed where the player is. On this machine they always are.</summary>
static class Location
{
    public static void AddTo(Api api)
    {
        api.Post("geocoding/geoip", _ => new { Blacklisted = false, Method = "ip" });
        api.Post("geocoding/lookup", _ => new { Blacklisted = false, Method = "coordinates" });
    }
}
