using Velkor.Engine.Input;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Menu;

/// <summary>
/// Pages side by side, one in view; a sideways drag leads to the neighbours. Lists on the pages take only upright drags,
/// so a sideways one reaches the carousel wherever it begins.
/// </summary>
public sealed class TabsCarouselView : BaseViewBehaviour
{
    const float GlideSeconds = 0.2f;

    /// <summary>How far the current page is from its resting place.</summary>
    float _offset;

    /// <summary>A drag led to another page. Switches that were asked for aren't told.</summary>
    public event Action<int>? SelectedTabChanged;

    public int CurrentSelectedTab { get; private set; }

    float Width => Node.Size.X;

    int LastTab => Node.Children.Count - 1;

    /// <summary>Shows a page, gliding there or at once; beyond the ends lies nothing, so it stops there.</summary>
    public void SwitchTab(int tabIndex, bool isSmooth)
    {
        Turn(Math.Clamp(tabIndex, 0, LastTab) - CurrentSelectedTab);
        if (isSmooth) Glide();
        else Place(0);
    }

    protected override void OnCreated()
    {
        var area = new PointerArea { DragAxis = DragAxis.Horizontal };
        area.DragStarted += _ => App.Tweens.Kill(this);
        area.Dragged += e => Drag(e.Delta.X);
        area.DragEnded += _ => Glide();
        Node.Add(area);
        Place(_offset);
    }

    void Drag(float way)
    {
        var offset = Math.Clamp(_offset + way, CurrentSelectedTab == LastTab ? 0 : -Width, CurrentSelectedTab == 0 ? 0 : Width);
        Place(offset);
        // The page changes under the finger, as soon as more is seen of the next one.
        if (Math.Abs(offset) <= Width / 2) return;
        Turn(-Math.Sign(offset));
        SelectedTabChanged?.Invoke(CurrentSelectedTab);
    }

    /// <summary>Counts from another page; nothing moves.</summary>
    void Turn(int pages)
    {
        CurrentSelectedTab += pages;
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
        for (var i = 0; i <= LastTab; i++)
        {
            var page = Node.Children[i];
            page.AnchoredPosition = page.AnchoredPosition with { X = (i - CurrentSelectedTab) * Width + offset };
        }
    }
}
