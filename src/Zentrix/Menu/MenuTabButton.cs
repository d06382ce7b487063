using Velkor.Engine.Layout;
using Velkor.Engine.Text;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu;

/// <summary>A tab button of the menu, highlighted for the open page.</summary>
sealed class MenuTabButton : Component
{
    public const float Height = 192;

    readonly Node _selected;
    readonly Node _deselected;
    readonly Badge _badge = new Badge().At(Anchor.Top, 60, -18);

    public MenuTabButton(string icon, string term, Action choose)
    {
        _selected = BuildFace(Icon(icon, 68, Palette.OnGold), Surfaces.Gold, Styles.Small.In(Palette.White)).Hidden();
        _deselected = BuildFace(Icon(icon, 64, Palette.Soft), new PanelStyle(), Styles.Small);
        var button = MakeButton(Stack(_selected, _deselected, _badge).Height(Height).Named(term), Clips.TabSwitch);
        button.Clicked += choose;
        button.Node.Add(this);

        Node BuildFace(Image picture, PanelStyle surface, TextStyle style) => Column(
            Stack(picture).Size(148, 92).On(surface.Rounded).AlignSelf(Align.Center),
            Term(term, style.Centered())).Gap(Spacing.Tiny).Along(Align.Center).Fill();
    }

    /// <summary>Number of new items on the page.</summary>
    public int BadgeCount
    {
        set => _badge.Count = value;
    }

    public bool IsSelected
    {
        set => (_selected.Active, _deselected.Active) = (value, !value);
    }
}
