using System.Net;
using System.Net.Sockets;
using System.Text;
using Velkor.Engine.Timing;

namespace Velkor.Zentrix.Browser;

/// <summary>
/// Receives deep links from a web page in the system's browser, which can't open them itself. The page loads a hidden image from a URL on
/// this machine, and the end of that URL is the link.
/// </summary>
sealed class BrowserCallbackListener : IDisposable
{
    const string Scheme = "zentrix://";

    // Maximum request size in bytes, because any local program can connect.
    const int MaxRequestBytes = 1 << 16;

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource _cancellation = new();

    // A random path, because websites could guess the port.
    readonly string _path = $"/{Guid.NewGuid():N}/";

    public BrowserCallbackListener()
    {
        _listener.Start();
        Address = $"http://{_listener.LocalEndpoint}{_path}";
        // Runs on a worker thread, because the main thread stops while the game is minimized.
        Task.Run(ListenAsync);
    }

    public string Address { get; }

    public void Dispose()
    {
        _cancellation.Cancel();
        _listener.Dispose();
    }

    async Task ListenAsync()
    {
        try
        {
            while (true) _ = RespondAsync(await _listener.AcceptTcpClientAsync(_cancellation.Token));
        }
        catch (Exception error) when (error is OperationCanceledException or ObjectDisposedException)
        {
        }
    }

    async Task RespondAsync(TcpClient browser)
    {
        try
        {
            using var connection = browser;
            var stream = connection.GetStream();
            var link = FindLink(await ReadRequestAsync(stream));

            // Open the link first: responding fails if the page is already closed.
            if (link is not null) MainThread.Post(() => App.Lifecycle.OpenLink(link));
            var status = link is null ? "404 Not Found" : "204 No Content";
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nConnection: close\r\n\r\n"), _cancellation.Token);
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
        }
    }

    /// <summary>Reads the request's headers, up to the maximum size.</summary>
    async Task<string> ReadRequestAsync(NetworkStream stream)
    {
        var request = new byte[MaxRequestBytes];
        var length = 0;
        while (length < MaxRequestBytes && request.AsSpan(0, length).IndexOf("\r\n\r\n"u8) < 0)
        {
            var read = await stream.ReadAsync(request.AsMemory(length), _cancellation.Token);
            if (read == 0) break;
            length += read;
        }

        return Encoding.ASCII.GetString(request, 0, length);
    }

    string? FindLink(string request) =>
        request.Split(' ') is ["GET", var target, ..] && target.StartsWith(_path, StringComparison.Ordinal) ? Scheme + target[_path.Length..] : null;
}
