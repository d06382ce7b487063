using System.Net;

namespace Velkor.Zentrix.Net;

/// <summary>Creates the program's HTTP clients, which share one connection pool.</summary>
static class HttpClients
{
    // Maximum response size in bytes, so that an endless response can't exhaust the memory.
    const int MaxResponseBytes = 64 << 20;

    static readonly SocketsHttpHandler Pool = new()
    {
        // A redirect could send the player's token to a host that wasn't checked.
        AllowAutoRedirect = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        // Startup opens eight connections, and servers limit their number. The client closes idle ones first: if the server did, a request
        // could hit a connection that is just closing.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(10),
        Proxy = new SystemProxyExceptLoopback(),
    };

    /// <summary>Creates a client without a timeout; callers set one for each request.</summary>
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
