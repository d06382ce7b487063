using System.Net;

namespace Velkor.Zentrix.Net;

/// <summary>Makes the program's HTTP clients, which share one pool of connections.</summary>
static class Connections
{
    // In bytes, far more than any answer takes. One without end would fill the memory.
    const int LongestAnswer = 64 << 20;

    static readonly SocketsHttpHandler Pool = new()
    {
        // Requests carry the player's token, and only the host that the settings name was checked.
        AllowAutoRedirect = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        // A start opens eight, and a server has only so many for all its players. If the server closed idle ones, it could hit a call.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(10),
        Proxy = new OutwardProxy(),
    };

    /// <summary>Whoever sends sets the time-out of each request.</summary>
    public static HttpClient NewClient(string userAgent)
    {
        var client = new HttpClient(Pool, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestAnswer };
        client.DefaultRequestHeaders.UserAgent.ParseAdd(userAgent);
        return client;
    }

    /// <summary>The system's proxy, but not for a server on this machine, which the system would send there too.</summary>
    sealed class OutwardProxy : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
