using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Framework.Unused.Ui;

/// <summary>Brings a point or an item of a scrolled content to the middle, as far as the content reaches.</summary>
public static class ScrollViewFocusFunctions
{
    public static void FocusAtPoint(this ScrollArea scrollView, Vector2 focusPoint) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(focusPoint);

    public static void FocusOnItem(this ScrollArea scrollView, Node item) =>
        scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(item);

    /// <summary>The normalized position that shows the item in the middle.</summary>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollArea scrollView, Node item)
    {
        var content = scrollView.Content;
        var center = content.WorldToLocal(item.LocalToWorld(item.Rect.Center));
        return scrollView.CalculateFocusedScrollPosition(center + content.Size * content.Pivot);
    }

    /// <summary>The normalized position that shows a point of the content, counted from its lower left corner, in the middle.</summary>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollArea scrollView, Vector2 focusPoint)
    {
        var (content, view, now) = (scrollView.Content, scrollView.Node.Size, scrollView.NormalizedPosition);
        var (focus, size) = (focusPoint * content.Scale, content.Size * content.Scale);
        return new(
            scrollView.ScrollsAcross ? Focus(focus.X, size.X, view.X, now.X) : now.X,
            scrollView.ScrollsDown ? Focus(focus.Y, size.Y, view.Y, now.Y) : now.Y);
    }

    static float Focus(float focus, float content, float view, float now) =>
        content > view ? Math.Clamp((focus - view / 2) / (content - view), 0, 1) : now;
}
