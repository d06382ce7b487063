/*
 * Tests the screen shown while a payment page is open in the player's browser. Opening it through
 * the session hands the address, extended with a return_url, to the fake device, which records it.
 * The tests then act as the player, by tapping buttons, or as the web page, by sending real HTTP
 * requests to the return URL. Such a request comes back to the game as a deep link.
 */
using System.Net;
using System.Numerics;
using System.Web;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Browser;

namespace Zentrix.Tests.Browser;

public sealed class BrowserScreenTests : IDisposable
{
    readonly TestSession _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_browser_screen_stays_open_until_the_player_confirms()
    {
        var closed = Open("https://pay.test/checkout?order=7").Closed;
        _test.Game.Run(1);
        _test.Tap("Open again");
        Assert.Equal(2, _test.Game.Device.OpenedUrls.Count);
        // The checkout address already has a query, so return_url has to be joined with "&" and
        // not with a second "?".
        Assert.All(_test.Game.Device.OpenedUrls, address => Assert.StartsWith("https://pay.test/checkout?order=7&return_url=http", address));

        // Neither a tap near the corner of the screen nor Escape may count as confirmation.
        _test.Game.Tap(Vector2.One);
        App.Keyboard.Press(Key.Escape);
        _test.Game.Frame();
        Assert.False(closed.IsCompleted);
        _test.Tap("Back to game");
        Assert.True(closed.IsCompletedSuccessfully);
        Assert.Null(_test.Root.Find<BrowserScreen>());
    }

    [Fact]
    public void Requests_to_the_return_url_reach_the_game_as_deep_links()
    {
        Open("https://pay.test/checkout");
        // ParseQueryString also undoes the percent-encoding, which gives a usable base address.
        var returnUrl = new Uri(HttpUtility.ParseQueryString(new Uri(_test.Game.Device.OpenedUrls[0]).Query)["return_url"]!);

        // A leading slash replaces the whole path of the base, while a relative name is added to
        // it. With a base path of /7c9e6679/ the first request asks for /paypal-success and is
        // refused, and the second asks for /7c9e6679/paypal-success. The different tokens show
        // which one became the link.
        Assert.Equal(HttpStatusCode.NotFound, Get(new Uri(returnUrl, "/paypal-success?token=2")));
        Assert.Equal(HttpStatusCode.NoContent, Get(new Uri(returnUrl, "paypal-success?token=1")));
        _test.Game.Frame();
        Assert.Equal("zentrix://paypal-success?token=1", App.Lifecycle.LaunchLink.Value);
    }

    static NoBrowserScreen Unopened() => new("https://pay.test/checkout?order_id=0f8fad5bd9cb469fa16570867728950e&return_url=http%3A%2F%2F127.0.0.1%3A40123%2F7c9e6679%2F&lang=en");

    static BrowserScreen Example() => new("https://pay.test/");

    BrowserScreen Open(string address) => _test.Session.Open(new BrowserScreen(address));

    /// <summary>
    /// Runs on the thread pool, so that blocking on Result can't deadlock with a continuation that
    /// needs the test's thread.
    /// </summary>
    static HttpStatusCode Get(Uri address) => Task.Run(async () =>
    {
        using var browser = new HttpClient();
        using var response = await browser.GetAsync(address);
        return response.StatusCode;
    }).Result;
}
