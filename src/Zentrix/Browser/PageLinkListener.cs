using System.Net;
using System.Net.Sockets;
using System.Text;
using Velkor.Engine.Timing;

namespace Velkor.Zentrix.Browser;

/// <summary>
/// A page in the player's browser can't follow the game's links, so it is given an address on this machine: what it
/// adds to that, as the address of a hidden picture, arrives as a link of the game.
/// </summary>
sealed class PageLinkListener : IDisposable
{
    const string Scheme = "zentrix://";

    // In bytes, far more than a browser sends. Any program on this machine may send without end.
    const int LongestRequest = 1 << 16;

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource _end = new();

    // Other pages could guess the port.
    readonly string _path = $"/{Guid.NewGuid():N}/";

    public PageLinkListener()
    {
        _listener.Start();
        Address = $"http://{_listener.LocalEndpoint}{_path}";
        // Not on the main thread: it stands still while the game is minimised.
        Task.Run(ListenAsync);
    }

    public string Address { get; }

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
    }

    async Task ListenAsync()
    {
        try
        {
            while (true) _ = AnswerAsync(await _listener.AcceptTcpClientAsync(_end.Token));
        }
        catch (Exception error) when (error is OperationCanceledException or ObjectDisposedException)
        {
        }
    }

    async Task AnswerAsync(TcpClient browser)
    {
        try
        {
            using var connection = browser;
            var stream = connection.GetStream();
            var link = LinkIn(await ReadRequestAsync(stream));

            // First, for the player may close the page before it has the answer.
            if (link is not null) MainThread.Post(() => App.Lifecycle.OpenLink(link));
            var answer = link is null ? "404 Not Found" : "204 No Content";
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {answer}\r\nConnection: close\r\n\r\n"), _end.Token);
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
        }
    }

    /// <summary>The request up to its empty line, or the longest part of it that is read.</summary>
    async Task<string> ReadRequestAsync(NetworkStream stream)
    {
        var request = new byte[LongestRequest];
        var length = 0;
        while (length < LongestRequest && request.AsSpan(0, length).IndexOf("\r\n\r\n"u8) < 0)
        {
            var read = await stream.ReadAsync(request.AsMemory(length), _end.Token);
            if (read == 0) break;
            length += read;
        }

        return Encoding.ASCII.GetString(request, 0, length);
    }

    string? LinkIn(string request) =>
        request.Split(' ') is ["GET", var target, ..] && target.StartsWith(_path, StringComparison.Ordinal) ? Scheme + target[_path.Length..] : null;
}
