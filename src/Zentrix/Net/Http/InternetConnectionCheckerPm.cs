using System.Net;
using System.Net.Sockets;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Answers whether the game server can be reached at all.</summary>
public sealed class InternetConnectionCheckerPm : BaseDisposable
{
    const int ServerTimeOut = 3;
    const int PingPort = 53;
    static readonly IPAddress PING_ADDRESS = new([8, 8, 8, 8]);

    readonly Ctx _ctx;
    readonly HttpClient _httpClient = Connections.NewClient(ServerTimeOut);

    public readonly record struct Ctx
    {
        /// <summary>Any address on the server.</summary>
        public required string ApiUrl { get; init; }

        public required IReadOnlyReactiveEvent<Action<bool>?> CheckInternetConnectionEvent { get; init; }
    }

    public InternetConnectionCheckerPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.CheckInternetConnectionEvent.Subscribe(CheckConnectionAsync));
    }

    /// <summary>Without the game server: is there any network?</summary>
    public static async Task<bool> CheckGoogleConnectionAsync()
    {
        using var socket = new TcpClient();
        try
        {
            await socket.ConnectAsync(PING_ADDRESS, PingPort);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    async void CheckConnectionAsync(Action<bool>? callback)
    {
        var isOnline = await CheckServerConnectionAsync();
        callback?.Invoke(isOnline);
    }

    // Whatever the server says, it is there.
    async Task<bool> CheckServerConnectionAsync()
    {
        try
        {
            using var reply = await _httpClient.GetAsync(new Uri(new Uri(_ctx.ApiUrl), "/healthcheck"));
            return true;
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }
}
