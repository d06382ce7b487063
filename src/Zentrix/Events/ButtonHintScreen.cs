using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Events;

/// <summary>Points at a button and dims everything else. Returns true if the player presses the button.</summary>
sealed class ButtonHintScreen : AppScreen<bool>
{
    readonly FadeGroup _fade = new();
    readonly Button _target;
    readonly Node _hand = Image(Pictures.Item("hand")).Size(156, 192);

    public ButtonHintScreen(Button target, string term)
    {
        _target = target;
        var dimmer = new Node("Light").Fill().Add(new Cutout { Targets = [target.Node], Margin = 16, LetsPressesThrough = true, Color = Palette.Dim });
        _hand.AnchorMin = _hand.AnchorMax = default;
        _hand.Pivot = new(0.44f, 1.1f);
        Stack(dimmer, Card(Term(term, Styles.Strong.Centered())).FitHeight().Size(860, 0).At(Anchor.Center), _hand).Fill().With(_fade).Named("Pointer").Add(this);
    }

    /// <summary>The player can skip the hint.</summary>
    public override bool GoBack() => CloseWithSound();

    protected override void OnStart()
    {
        _target.Clicked += Follow;
        _fade.FadeTo(1, Pace.Normal).From(0);
        _hand.ScaleTo(0.86f, 0.5f).Ease(Ease.InOutSine).BackAndForth();
    }

    // The hand follows the button, because its page may still be sliding in.
    protected override void OnLateUpdate()
    {
        if (!_target.IsRunning)
        {
            Close();
            return;
        }
        var area = _target.Node.ScreenRect;
        _hand.AnchoredPosition = new(area.Center.X, area.Bottom);
    }

    protected override void OnDestroyed() => _target.Clicked -= Follow;

    void Follow() => Close(true);
}
