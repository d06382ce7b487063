namespace Velkor.Zentrix.Net;

/// <summary>The server's address, and the links to the app stores.</summary>
public sealed class NetworkSettings
{
    /// <summary>Ends with "/". Requests contain the player's token, so plain HTTP is only allowed to this machine.</summary>
    public required string ApiHost { get; init => field = Checked(value); }

    public string GooglePlayLink { get; init; } = "https://zentrix.game/android";
    public string AppStoreLink { get; init; } = "https://zentrix.game/ios";

    static string Checked(string host)
    {
        if (!Uri.TryCreate(host, UriKind.Absolute, out var address) || !IsSafe(address))
            throw new ArgumentException($"{host} isn't a valid server address: it must begin with https://, or with http:// on this machine.");
        return address.GetLeftPart(UriPartial.Path).TrimEnd('/') + "/";
    }

    static bool IsSafe(Uri address) => address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback;
}
