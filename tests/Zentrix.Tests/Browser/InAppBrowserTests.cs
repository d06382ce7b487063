/*
 * Tests the in-app browser entity, which is driven by an open and a close command and reports
 * through a trigger when the player closes it. The constructor wires these to a test session and
 * counts the trigger in a field that the tests read. Pages are opened on the fake device, and
 * requests to the return URL added to their address come back as deep links. A further test covers
 * the portal entity, which uses the same view but follows an observable flag instead of commands.
 */
using System.Net;
using System.Web;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Browser;

namespace Zentrix.Tests.Browser;

public sealed class InAppBrowserTests : IDisposable
{
    readonly TestSession _page = new();
    readonly ObservableCommand<WebViewContext> _open = new();
    readonly ObservableCommand _close = new();
    readonly InAppBrowserEntity _browser;
    /// <summary>
    /// Goes up only through the manual-close trigger, so it tells a close by the player from one by
    /// command.
    /// </summary>
    int _closedByPlayer;

    public InAppBrowserTests()
    {
        var closed = new ReactiveTrigger();
        closed.Subscribe(() => _closedByPlayer++);
        _browser = new(new()
        {
            viewTemplate = _page.UiBuilderCtx.ContentStorage.UIViews.InAppBrowserScreenView,
            openWebView = _open,
            closeWebView = _close,
            onWebViewManuallyClosedTrigger = closed,
            UiBuilderCtx = _page.UiBuilderCtx,
        });
    }

    [Fact]
    public void The_game_waits_until_the_player_is_done()
    {
        // Closing with nothing open must be harmless; the count of 1 further down also proves that
        // it doesn't raise the trigger.
        _close.Execute();
        _open.Execute(new("https://pay.test/checkout?order=7"));
        _page.Game.Run(1);
        _page.Tap("Open the page again");
        Assert.Equal(2, _page.Game.Device.OpenedAddresses.Count);
        Assert.All(_page.Game.Device.OpenedAddresses, address => Assert.StartsWith("https://pay.test/checkout?order=7&return_url=http", address));

        _page.Tap("I'm done");
        Assert.Equal(1, _closedByPlayer);

        // The second page is closed by the game itself, so the view goes away but the count stays
        // at 1.
        _open.Execute(new("https://pay.test/"));
        _close.Execute();
        _page.Game.Run(1);
        Assert.Equal(1, _closedByPlayer);
        Assert.Null(_page.Root.Find<InAppBrowserScreenView>());
    }

    [Fact]
    public void The_page_sends_the_player_back_with_a_link()
    {
        _open.Execute(new("https://pay.test/checkout"));
        // The address handed to the device carries the return URL percent-encoded in its query;
        // parsing the query decodes it.
        var wayBack = new Uri(HttpUtility.ParseQueryString(new Uri(_page.Game.Device.OpenedAddresses[0]).Query)["return_url"]!);

        // The leading slash drops the path of the return URL, so this request misses it and gets
        // 404. The next one keeps that path and gets a page telling the player to go back to the
        // game.
        Assert.Equal(HttpStatusCode.NotFound, Get(new Uri(wayBack, "/paypal-success?token=1")).Status);
        Assert.Contains("go back to the game", Get(new Uri(wayBack, "paypal-success?token=1")).Text);
        // The request is answered outside the game loop, so a frame is run before the link is
        // read.
        _page.Game.Frame();
        Assert.Equal("zentrix://paypal-success?token=1", App.Lifecycle.LaunchLink.Value);
    }

    [Fact]
    public void The_portal_is_open_while_it_is_wanted()
    {
        // Starts as true, so the portal has to open without any change of the value.
        var isWanted = new ObservableValue<bool>(true);
        using var portal = new WebViewEntity(new()
        {
            viewTemplate = _page.UiBuilderCtx.ContentStorage.UIViews.InAppBrowserScreenView,
            portalHost = "https://portal.test",
            webViewDisplayState = isWanted,
            UiBuilderCtx = _page.UiBuilderCtx,
        });
        _page.Game.Run(1);
        _page.Tap("I'm done");
        // The entity writes to the flag as well as reading it: when the player is done it sets it
        // to false, so the owner of the flag learns about the close.
        Assert.False(isWanted.Value);
        Assert.Null(_page.Root.Find<InAppBrowserScreenView>());
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        Translations.Language = language;
        // Opened after the language is set, so that the view is built with the right texts.
        _open.Execute(new("https://pay.test/"));
        _page.Save($"browser-{language}");
    }

    /// <summary>
    /// Blocks the test until the reply has arrived. The work runs on the thread pool, so its
    /// continuations don't need the blocked thread.
    /// </summary>
    static (HttpStatusCode Status, string Text) Get(Uri address) => Task.Run(async () =>
    {
        using var browser = new HttpClient();
        using var reply = await browser.GetAsync(address);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }).Result;

    public void Dispose()
    {
        // The browser goes first, because it was built on the session's UI context.
        _browser.Dispose();
        _page.Dispose();
    }
}
