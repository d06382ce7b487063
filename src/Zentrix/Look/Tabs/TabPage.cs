namespace Velkor.Zentrix.Look.Tabs;

/// <summary>What belongs to a tab; it is seen while the tab is open.</summary>
public sealed class TabPage : BaseViewBehaviour
{
    public required TabId TabId { get; init; }

    public void SetTabState(bool isActive) => Node.Active = isActive;
}
