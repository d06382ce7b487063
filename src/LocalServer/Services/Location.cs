using LocalServer.Core;

namespace LocalServer.Services;

/// <summary>Tells whether games for money are allowed at the player's location. This server always allows them.</summary>
static class Location
{
    public static void AddTo(Api api)
    {
        api.Post("geocoding/geoip", _ => new { Blacklisted = false, Method = "ip" });
        api.Post("geocoding/lookup", _ => new { Blacklisted = false, Method = "coordinates" });
    }
}
