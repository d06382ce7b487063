namespace Velkor.Zentrix.Net.Http;

/// <summary>Makes the program's HTTP clients, which share one pool of connections.</summary>
static class Connections
{
    // No redirects: requests carry the player's token, and only the host that the settings name was checked.
    static readonly SocketsHttpHandler Pool = new() { AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) };

    public static HttpClient NewClient(int timeoutSeconds) =>
        new(Pool, disposeHandler: false) { Timeout = TimeSpan.FromSeconds(timeoutSeconds) };
}
