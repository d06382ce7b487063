/*
 * Plays the server for ServerAnalyticEvents: a local HttpListener answers its web requests while a
 * headless game supplies the time. The test alternates between the two sides, as Respond waits for
 * a request, notes it in _requests and sends a prepared result. What reaches analytics is read
 * from the shared log of TestAnalytics, which is cleared after the first frame.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Timing;
using Velkor.Extras.AnalyticsRelay;
using Zentrix.Tests.Analytics;
using static Zentrix.Tests.Analytics.TestAnalytics;

namespace Extras.Tests.AnalyticsRelay;

public sealed class ServerAnalyticEventsTests : IDisposable
{
    readonly string _url = $"http://127.0.0.1:{FreePort()}/";
    readonly Headless _game = new();
    readonly TestAnalytics _analytics = new();
    readonly HttpListener _server = new();
    readonly List<string> _requests = [];

    public ServerAnalyticEventsTests()
    {
        _server.Prefixes.Add(_url);
        _server.Start();
    }

    [Fact]
    public void The_servers_events_are_forwarded_in_order_and_acknowledged()
    {
        var isCollecting = new ObservableValue<bool>(true);
        using var events = new ServerAnalyticEvents(new(_url, () => new("ann", "token")), isCollecting, _analytics.Service);
        _game.Frame();
        ClearLog();

        // The events come with the higher number first, to show that they are sorted by number
        // before they are sent. The day must keep its text form, although Json.NET by default
        // reads such strings as dates.
        Respond("""
            [
                { "no": 7, "type": "last", "data": { "sum": 2.5 } },
                { "no": 5, "type": "first", "props": { "payer": true }, "data": { "day": "2030-01-02T03:04:05" } }
            ]
            """);
        // Answers the commit, which names the highest number received.
        Respond("null");

        Assert.Equal(["analytics/get cnt=32", "analytics/commit no=7"], _requests);
        // An event's props are sent as user properties, ahead of the event itself.
        Assert.Equal(["user payer=True", "first day=2030-01-02T03:04:05 event_category=server", "last sum=2.5 event_category=server"], Sent());

        // Turning it off and on again doesn't change the time of the next request.
        isCollecting.Value = false;
        _game.Run(5);
        isCollecting.Value = true;
        _game.Run(4);
        var next = _server.GetContextAsync();
        // 9 s of game time have passed since the first request, and after 2 more it is due. The
        // task stays pending across both checks, so the same call is observed. The limits here are
        // real time, not game time.
        Assert.False(Happens(next, TimeSpan.FromMilliseconds(100)));
        _game.Run(2);
        Assert.True(Happens(next, TimeSpan.FromSeconds(10)));
    }

    /// <summary>
    /// Port 0 lets the system choose a free port. The listener is closed on return, so that the
    /// HTTP server can take the port.
    /// </summary>
    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    static bool Happens(Task<HttpListenerContext> call, TimeSpan within) => call.Wait(within);

    // Waits for a request, records it, and responds.
    void Respond(string result)
    {
        var call = _server.GetContextAsync();
        while (!Happens(call, TimeSpan.FromMilliseconds(1))) MainThread.RunPosted();
        var (request, response) = (call.Result.Request, call.Result.Response);
        using (var reader = new StreamReader(request.InputStream))
        {
            // Besides id and token, a request must have exactly one argument; Single throws
            // otherwise.
            var argument = JObject.Parse(reader.ReadToEnd()).Properties().Single(member => member.Name is not ("id" or "token"));
            _requests.Add($"{request.Url!.AbsolutePath[1..]} {argument.Name}={argument.Value}");
        }
        // The result is inserted as raw JSON, so callers pass an array or null as text.
        response.Close(Encoding.UTF8.GetBytes($$"""{ "success": true, "result": {{result}} }"""), willBlock: true);
    }

    public void Dispose()
    {
        _analytics.Dispose();
        _game.Dispose();
        _server.Close();
    }
}
