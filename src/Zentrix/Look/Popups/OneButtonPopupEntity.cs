using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Look.Popups;

/// <summary>A popup with one button. It stays until its owner takes it away.</summary>
public sealed class OneButtonPopupEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<OneButtonPopupView> viewPrefab { get; init; }
        public required ObservableCommand buttonClickCommand { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public OneButtonPopupEntity(Ctx ctx) =>
        AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.viewPrefab)).SetCtx(ctx.buttonClickCommand);
}
