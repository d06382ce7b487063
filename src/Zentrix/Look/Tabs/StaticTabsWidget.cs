/*
 * Registers ready-made buttons and pages with the base class, which pairs them by TabId, so the
 * order of the two lists needn't match.
 */
namespace Velkor.Zentrix.Look.Tabs;

/// <summary>Tabs that its template brings along.</summary>
public sealed class StaticTabsWidget : BaseTabsWidget
{
    public required IReadOnlyList<TabButton> TabButtons { get; init; }
    public required IReadOnlyList<TabPage> TabPages { get; init; }

    protected override void ConfigureTabs()
    {
        foreach (var button in TabButtons) AddTabButton(button);
        foreach (var page in TabPages) AddTabPage(page);
    }
}
