using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Ads.Screens;

/// <summary>Stays while a row of advertisements is shown; whether the player may leave is decided by who shows them.</summary>
public sealed class MultipleAdShowScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<MultipleAdShowScreenView> ViewPrefab { get; init; }
        public required ReadOnlyObservableValue<MultipleAdsShowScreenData> MultipleAdsShowScreenData { get; init; }
        public required ObservableCommand CloseScreenCommand { get; init; }
        public required ObservableCommand TryManuallyCloseScreenCommand { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public MultipleAdShowScreenEntity(Ctx ctx)
    {
        AddUnsafe(ctx.CloseScreenCommand.Subscribe(Dispose));
        AttachComponent(ctx.UiBuilderCtx.WaitingScreenRoot.Instantiate(ctx.ViewPrefab))
            .SetCtx(ctx.MultipleAdsShowScreenData, ctx.TryManuallyCloseScreenCommand);
    }
}
