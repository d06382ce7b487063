using Velkor.Engine.Input;

namespace Velkor.Zentrix.Menu;

/// <summary>
/// Pages side by side, which the player changes by dragging horizontally. Lists on the pages only handle vertical drags, so horizontal ones
/// always reach the carousel.
/// </summary>
public sealed class TabsCarousel : Component
{
    const float GlideSeconds = 0.2f;

    /// <summary>Horizontal distance of the current page from its resting position.</summary>
    float _offset;

    public TabsCarousel(params ReadOnlySpan<Node?> pages)
    {
        Stack(pages).Fill().Masked().Named("Pages").Add(this);
        var area = new PointerArea { DragAxis = DragAxis.Horizontal };
        area.DragStarted += _ => App.Tweens.Kill(this);
        area.Dragged += e => Drag(e.Delta.X);
        area.DragEnded += _ => Glide();
        Node.Add(area);
    }

    /// <summary>Raised when a drag has changed the page.</summary>
    public event Action? PageTurned;

    public int Current { get; private set; }

    float Width => Node.Size.X;

    int Last => Node.Children.Count - 1;

    public void Show(int page)
    {
        Turn(page - Current);
        Glide();
    }

    protected override void OnStart() => Place(_offset);

    void Drag(float delta)
    {
        var offset = Math.Clamp(_offset + delta, Current == Last ? 0 : -Width, Current == 0 ? 0 : Width);
        Place(offset);
        // The page changes during the drag, as soon as more than half of the next one is visible.
        if (Math.Abs(offset) <= Width / 2) return;
        Turn(-Math.Sign(offset));
        PageTurned?.Invoke();
    }

    /// <summary>Changes the current page without moving anything on the screen.</summary>
    void Turn(int pages)
    {
        Current += pages;
        _offset += pages * Width;
    }

    void Glide()
    {
        App.Tweens.Kill(this);
        App.Tweens.To(this, view => view._offset, (view, offset) => view.Place(offset), 0f, GlideSeconds).Unscaled();
    }

    void Place(float offset)
    {
        _offset = offset;
        for (var i = 0; i <= Last; i++)
        {
            var page = Node.Children[i];
            page.AnchoredPosition = page.AnchoredPosition with { X = (i - Current) * Width + offset };
        }
    }
}
