/*
 * Builds one button and one page from templates for each id in the context, in list order, and
 * leaves the switching to the base class.
 */
namespace Velkor.Zentrix.Look.Tabs;

/// <summary>Tabs that are made for the ids its owner names.</summary>
public sealed class DynamicTabsWidget : BaseTabsWidget
{
    Ctx _ctx = null!;

    public required Node TabButtonsContainer { get; init; }
    public required Node TabPagesContainer { get; init; }
    public required IReadOnlyDictionary<TabId, Template<TabButton>> TabButtonPrefabs { get; init; }
    public required IReadOnlyDictionary<TabId, Template<TabPage>> TabPagePrefabs { get; init; }

    public sealed class Ctx : BaseTabsCtx
    {
        public required IReadOnlyList<TabId> TabIds { get; init; }
    }

    public override void SetCtx(BaseTabsCtx ctx)
    {
        // Stored before the base call, because on the first call that runs ConfigureTabs, which
        // reads the ids. The cast throws for a plain BaseTabsCtx.
        _ctx = (Ctx)ctx;
        base.SetCtx(ctx);
    }

    protected override void ConfigureTabs()
    {
        foreach (var tabId in _ctx.TabIds)
        {
            // Both dictionaries need an entry for each id; a missing one throws.
            AddTabButton(TabButtonsContainer.Instantiate(TabButtonPrefabs[tabId]));
            AddTabPage(TabPagesContainer.Instantiate(TabPagePrefabs[tabId]));
        }
    }
}
