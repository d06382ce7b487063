using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Browser;

/// <summary>A partner's portal, open in the player's browser for as long as it is wanted. It answers with links of the game.</summary>
public sealed class WebViewEntity : BaseDisposable
{
    readonly Ctx _ctx;
    InAppBrowserScreenEntity? _portal;

    public readonly record struct Ctx
    {
        public required Template<InAppBrowserScreenView> viewTemplate { get; init; }
        public required string portalHost { get; init; }

        /// <summary>Turns false when the player is done there.</summary>
        public required ObservableValue<bool> webViewDisplayState { get; init; }

        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public WebViewEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.webViewDisplayState.Subscribe(Show));
    }

    protected override void OnDispose() => _portal?.Dispose();

    void Show(bool isShown)
    {
        _portal?.Dispose();
        _portal = isShown ? CreatePortal() : null;
    }

    InAppBrowserScreenEntity CreatePortal() => new(new()
    {
        viewTemplate = _ctx.viewTemplate,
        url = _ctx.portalHost,
        closed = () => _ctx.webViewDisplayState.Value = false,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    });
}
