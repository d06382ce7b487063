using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Widgets.Popups;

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
