namespace Velkor.Zentrix.Screens.Waiting;

/// <summary>Covers the menu while the server is asked something. Several may ask for it; it goes when the last one is done.</summary>
public sealed class WaitingScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<WaitingScreenView> viewPrefab { get; init; }
        public required Node uiRoot { get; init; }
        public required IReadOnlyReactiveTrigger showScreen { get; init; }
        public required IReadOnlyReactiveTrigger hideScreen { get; init; }
    }

    public WaitingScreenEntity(Ctx ctx) => AttachComponent(ctx.uiRoot.Instantiate(ctx.viewPrefab)).SetCtx(new()
    {
        showScreen = ctx.showScreen,
        hideScreen = ctx.hideScreen,
    });
}
