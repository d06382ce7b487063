using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Extras.Ui;

/// <summary>Centers a point or an item of the scrolled content in the view, as far as the content allows.</summary>
public static class ScrollViewFocusFunctions
{
    public static void FocusAtPoint(this ScrollArea scrollView, Vector2 focusPoint) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(focusPoint);

    public static void FocusOnItem(this ScrollArea scrollView, Node item) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(item);

    /// <summary>The normalized scroll position that centers the item.</summary>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollArea scrollView, Node item)
    {
        var content = scrollView.Content;
        var center = content.WorldToLocal(item.LocalToWorld(item.Rect.Center));
        return scrollView.CalculateFocusedScrollPosition(center + content.Size * content.Pivot);
    }

    /// <summary>The normalized scroll position that centers a point, relative to the content's lower left corner.</summary>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollArea scrollView, Vector2 focusPoint)
    {
        var (content, view, current) = (scrollView.Content, scrollView.Node.Size, scrollView.NormalizedPosition);
        var (focus, size) = (focusPoint * content.Scale, content.Size * content.Scale);
        return new(
            scrollView.ScrollsHorizontally ? Focus(focus.X, size.X, view.X, current.X) : current.X,
            scrollView.ScrollsVertically ? Focus(focus.Y, size.Y, view.Y, current.Y) : current.Y);
    }

    static float Focus(float focus, float content, float view, float current) =>
        content > view ? Math.Clamp((focus - view / 2) / (content - view), 0, 1) : current;
}
