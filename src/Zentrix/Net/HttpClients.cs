using System.Net;

namespace Velkor.Zentrix.Net;

/// <summary>Makes the program's HTTP clients, which share one pool of connections.</summary>
static class HttpClients
{
    // Maximum response size in bytes, so that an endless response can't exhaust the memory.
    const int MaxResponseBytes = 64 << 20;

    static readonly SocketsHttpHandler Pool = new()
    {
        // Requests contain the player's token, and only the configured host was checked.
        AllowAutoRedirect = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        // A start opens eight connections, and a server accepts only so many. The client closes idle ones first: if the server did, a
        // request could hit a connection that is just closing.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(10),
        Proxy = new SystemProxyExceptLoopback(),
    };

    /// <summary>Callers set the timeout of each request.</summary>
    public static HttpClient NewClient(string userAgent)
    {
        var client = new HttpClient(Pool, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MaxResponseBytes };
        client.DefaultRequestHeaders.UserAgent.ParseAdd(userAgent);
        return client;
    }

    /// <summary>Uses the system's proxy, except for servers on this machine.</summary>
    sealed class SystemProxyExceptLoopback : IWebProxy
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
