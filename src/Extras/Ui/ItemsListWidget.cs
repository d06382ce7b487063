/*
 * Fills a container with instances of a template, one per item, and replaces them all whenever
 * SetCtx is called. The container's children are the only record of the widgets, so an item's
 * index is its child index, and other children in the container would be counted and cleared too.
 */
using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>Creates one widget for each item.</summary>
public sealed class ItemsListWidget : BaseViewBehaviour
{
    public required Template<IHasNode> WidgetPrefab { get; init; }

    public required Node WidgetsContainer { get; init; }

    public void SetCtx(int itemCount)
    {
        ClearWidgetsList();
        for (var i = 0; i < itemCount; i++) CreateItemWidget(null, null);
    }

    public void SetCtx<T>(IEnumerable<T> items, object? context)
    {
        ClearWidgetsList();
        foreach (var item in items) CreateItemWidget(item, context);
    }

    public Node? GetItemWidget(int itemIndex)
    {
        var widgets = WidgetsContainer.Children;
        // With three widgets, 0 to 2 return a node, while -1 and 3 return null.
        return itemIndex >= 0 && itemIndex < widgets.Count ? widgets[itemIndex] : null;
    }

    public void CreateItemWidget(object? item, object? context)
    {
        var widget = WidgetsContainer.Instantiate(WidgetPrefab);
        // A template without an ItemWidget is allowed; its instances are created but receive no
        // item.
        widget.Node.Get<ItemWidget>()?.SetCtx(item, context);
    }

    public void ClearWidgetsList()
    {
        while (WidgetsContainer.Children is [.., var last])
        {
            // Removed from the container immediately, so that old widgets aren't counted among the new ones.
            last.SetParent(null);
            last.Destroy();
        }
    }
}
