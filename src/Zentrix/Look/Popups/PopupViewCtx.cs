using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Look.Popups;

/// <summary>What a popup is made from; popups that show something have more to it.</summary>
public class PopupViewCtx
{
    public required UiBuilderCtx UiBuilderCtx { get; init; }
    public required Template<BasePopupView> PopupViewPrefab { get; init; }
}
