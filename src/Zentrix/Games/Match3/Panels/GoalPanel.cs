using System.Numerics;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Shows what to collect, and how many tiles are still missing.</summary>
public sealed class GoalPanel : Component
{
    readonly Image _tile = Image(null).Size(124, 124);
    readonly Label _amount = Line("", Styles.Display.Centered() with { Size = 92 }).Size(140, 110);
    readonly Image _check = Icon("check", 92, Palette.GreenLight).At(Anchor.Center).Hidden();
    int _missing;

    public GoalPanel() =>
        Row(_tile, Stack(_amount.At(Anchor.Center), _check).Size(140, 110)).Gap(Spacing.Small).Along(Align.Center).Pad((Spacing.Medium, 0))
            .On(Surfaces.Card).Named("Goal").Add(this);

    /// <summary>The screen position that collected tiles fly to.</summary>
    public Vector2 Target => _tile.Node.ScreenRect.Center;

    public void Show(TileColor goal, int missing)
    {
        _tile.Picture = Match3Art.PictureOf(goal);
        Show(missing);
    }

    public void Collect()
    {
        Show(Math.Max(0, _missing - 1));
        App.Sounds.PlayOnce(Clips.GoalTile);
        App.Tweens.Kill(_tile.Node);
        _tile.ScaleTo(1, Pace.Normal).From(1.25f).Ease(Ease.OutBack);
    }

    void Show(int missing)
    {
        _missing = missing;
        _amount.Text = $"{missing}";
        (_amount.Node.Active, _check.Node.Active) = (missing > 0, missing == 0);
    }
}
