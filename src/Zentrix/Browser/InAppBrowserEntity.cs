using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Browser;

/// <summary>
/// Shows web pages in the player's own browser, one at a time, while a panel in the game waits for him to come back.
/// </summary>
public sealed class InAppBrowserEntity : BaseDisposable
{
    readonly Ctx _ctx;
    InAppBrowserScreenEntity? _webScreenEntity;

    public readonly record struct Ctx
    {
        public required Template<InAppBrowserScreenView> viewTemplate { get; init; }

        /// <summary>The page learns from its parameter return_url where it can send the player back to.</summary>
        public required ReadOnlyObservableCommand<WebViewContext> openWebView { get; init; }

        public required ReadOnlyObservableCommand closeWebView { get; init; }

        /// <summary>Told when the player closes the page, and not when the game does.</summary>
        public required ReactiveTrigger onWebViewManuallyClosedTrigger { get; init; }

        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public InAppBrowserEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.openWebView.Subscribe(page => OpenWebView(page.url)));
        AddUnsafe(ctx.closeWebView.Subscribe(CloseWebView));
    }

    protected override void OnDispose() => CloseWebView();

    void OpenWebView(string url)
    {
        CloseWebView();
        _webScreenEntity = new(new()
        {
            viewTemplate = _ctx.viewTemplate,
            url = url,
            closed = () =>
            {
                CloseWebView();
                _ctx.onWebViewManuallyClosedTrigger.Notify();
            },
            UiBuilderCtx = _ctx.UiBuilderCtx,
        });
    }

    void CloseWebView()
    {
        _webScreenEntity?.Dispose();
        _webScreenEntity = null;
    }
}
