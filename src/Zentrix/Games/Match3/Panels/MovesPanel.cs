using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Shows the remaining moves as a number, and as one light each.</summary>
public sealed class MovesPanel : Component
{
    const int WarningThreshold = 3;

    static readonly PanelStyle Lit = Surfaces.Gold.Rounded.Flat;

    static readonly ParticleStyle Sparks = ParticleStyles.Sparks(40, Palette.GoldLight, Palette.White) with { Burst = 15 };

    readonly Label _amount = Line("", Styles.Display.Centered() with { Size = 92 }).Size(130, 110);
    readonly Node[] _lights = [.. Enumerable.Range(0, Puzzle.MaxMoves).Select(_ => new Node("Light").Fill().On(Lit))];
    int _moves;

    public MovesPanel()
    {
        var sockets = _lights.Select(light => Stack(light).Size(29, 29).On(Surfaces.Well.Rounded).With(new Particles { Style = Sparks }));
        var right = Column(Fit(Term("Match3/Moves", Styles.Small)), Row([.. sockets]).Gap(10)).Gap(Spacing.Small);
        Row(_amount, right.Grow()).Gap(Spacing.Small).Pad((Spacing.Medium, 0)).On(Surfaces.Card).Named("Moves").Add(this);
    }

    public Vector2 PositionOf(int move) => _lights[move].Parent!.ScreenRect.Center;

    /// <param name="isWarning">Whether a low number of moves is highlighted.</param>
    public void Show(int moves, bool isWarning = true)
    {
        if (moves > _moves) _amount.ScaleTo(1, Pace.Slow).From(1.2f).Ease(Ease.OutBack);
        _moves = moves;
        _amount.Text = $"{moves}";
        _amount.Color = isWarning && moves <= WarningThreshold ? Palette.CoralLight : Color.White;
        for (var i = 0; i < _lights.Length; i++) Switch(_lights[i], i < moves);
    }

    static void Switch(Node light, bool isOn)
    {
        if (light.Active == isOn) return;
        App.Tweens.Kill(light);
        light.Active = true;
        if (isOn)
        {
            light.ScaleTo(1, Pace.Normal).From(0.1f).Ease(Ease.OutBack);
            light.Parent!.Get<Particles>()!.Play();
        }
        else light.ScaleTo(0.1f, Pace.Normal).From(1).Ease(Ease.InBack).OnComplete(() => light.Active = false);
    }
}
