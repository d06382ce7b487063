using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Browser;

/// <summary>A page that is open in the player's browser, and the panel that stands for it in the game.</summary>
public sealed class InAppBrowserScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<InAppBrowserScreenView> viewTemplate { get; init; }
        public required string url { get; init; }
        public required Action closed { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public InAppBrowserScreenEntity(Ctx ctx)
    {
        var wayBack = AddUnsafe(new ReturnLinkListener());
        var page = new UriBuilder(ctx.url);
        page.Query = $"{page.Query}&return_url={Uri.EscapeDataString(wayBack.Address)}".TrimStart('&');

        var view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.viewTemplate));
        view.OpenAgainButton.Clicked += Open;
        view.CloseButton.Clicked += ctx.closed;
        Open();

        void Open() => App.Device.OpenAddress(page.Uri.AbsoluteUri);
    }
}
