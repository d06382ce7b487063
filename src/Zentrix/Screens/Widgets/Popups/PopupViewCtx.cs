using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Widgets.Popups;

/// <summary>What a popup is made from; popups that show something have more to it.</summary>
public class PopupViewCtx
{
    public required UiBuilderCtx UiBuilderCtx { get; init; }
    public required Template<BasePopupView> PopupViewPrefab { get; init; }
}
