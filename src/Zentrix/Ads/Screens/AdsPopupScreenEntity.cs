namespace Velkor.Zentrix.Ads.Screens;

/// <summary>An advertisement that was needed couldn't be shown, or wasn't watched: shall it be tried again?</summary>
public sealed class AdsPopupScreenEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required Template<AdsPopupScreenView> viewPrefab { get; init; }

        /// <summary>Called once, before the popup goes.</summary>
        public required Action<AdsPopupScreenResult> adsPopupScreenResultCallback { get; init; }
        public required Node UIRoot { get; init; }
    }

    public AdsPopupScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        var view = AttachComponent(ctx.UIRoot.Instantiate(ctx.viewPrefab));
        view.TryAgainButton.Clicked += () => DisposeWithResult(AdsPopupScreenResult.TRY_AGAIN);
        view.CloseButton.Clicked += () => DisposeWithResult(AdsPopupScreenResult.EXIT);
    }

    void DisposeWithResult(AdsPopupScreenResult result)
    {
        _ctx.adsPopupScreenResultCallback(result);
        Dispose();
    }
}
