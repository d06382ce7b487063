namespace Velkor.Zentrix.Ads.Screens;

/// <summary>Tells that there is no advertisement to be had now.</summary>
public sealed class NoAdsScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<NoAdsScreenView> viewPrefab { get; init; }
        public required Node UIRoot { get; init; }
    }

    public NoAdsScreenEntity(Ctx ctx) =>
        AttachComponent(ctx.UIRoot.Instantiate(ctx.viewPrefab)).CloseButton.Clicked += Dispose;
}
