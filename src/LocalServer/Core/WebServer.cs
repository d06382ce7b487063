using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer.Core;

/// <summary>An HTTP server for this machine only: Kestrel without the ASP.NET host, which starts slowly.</summary>
sealed class WebServer : IHttpApplication<HttpContext>
{
    static readonly string[] Methods = [HttpMethods.Get, HttpMethods.Post];

    readonly Uri _address;
    readonly KestrelServer _server;
    readonly Dictionary<string, RequestDelegate> _handlers = new(StringComparer.OrdinalIgnoreCase);

    public WebServer(Uri address)
    {
        _address = address;
        var options = new KestrelServerOptions();
        options.Listen(Loopback(address));
        options.Limits.MaxRequestBodySize = 1 << 20;
        // Each connection needs a file handle, and a process without free handles crashes.
        options.Limits.MaxConcurrentConnections = 8_000;
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _server = new(Options.Create(options), transport, NullLoggerFactory.Instance);
    }

    /// <summary>Available after the server has started.</summary>
    public Uri Address => new(_server.Features.Get<IServerAddressesFeature>()!.Addresses.Single());

    public Faults Faults { get; } = new();

    public void Get(string path, RequestDelegate handler) => _handlers.Add($"{HttpMethods.Get} /{path}", handler);

    public void Post(string path, RequestDelegate handler) => _handlers.Add($"{HttpMethods.Post} /{path}", handler);

    public async Task StartAsync()
    {
        try
        {
            await _server.StartAsync(this, CancellationToken.None);
        }
        catch (SocketException error)
        {
            throw new IOException($"The server can't listen on {_address}: {error.Message}", error);
        }
    }

    // An already canceled stop drops open connections instead of waiting for them.
    public Task StopAsync() => _server.StopAsync(new CancellationToken(canceled: true));

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context)
    {
        if (IsSameOrigin(context.Request))
            return Faults.Apply(context, RouteAsync);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    public void DisposeContext(HttpContext context, Exception? error)
    {
    }

    /// <summary>False for requests from other websites. Checks the Origin (against CSRF) and the Host (against DNS rebinding).</summary>
    static bool IsSameOrigin(HttpRequest request)
    {
        // Request.Host decodes the name, which throws for invalid punycode.
        var ownOrigin = $"{request.Scheme}://{request.Headers.Host}";
        var origin = request.Headers.Origin.ToString();
        return Uri.TryCreate(ownOrigin, UriKind.Absolute, out var address) && address.IsLoopback && (origin == "" || origin == ownOrigin);
    }

    Task RouteAsync(HttpContext context)
    {
        var path = context.Request.Path.Value!.TrimEnd('/');
        if (_handlers.TryGetValue($"{context.Request.Method} {path}", out var handler))
            return handler(context);
        var allowed = string.Join(", ", Methods.Where(method => _handlers.ContainsKey($"{method} {path}")));
        context.Response.StatusCode = allowed == "" ? StatusCodes.Status404NotFound : StatusCodes.Status405MethodNotAllowed;
        if (allowed != "")
            context.Response.Headers.Allow = allowed;
        return Task.CompletedTask;
    }

    static IPEndPoint Loopback(Uri address)
    {
        var host = address.Host == "localhost" ? "127.0.0.1" : address.DnsSafeHost;
        if (address.Scheme != "http" || !IPAddress.TryParse(host, out var ip) || !IPAddress.IsLoopback(ip))
            throw new ArgumentException($"The local server listens only on this machine and over http, not on {address}");
        return new(ip, address.Port);
    }
}
