/*
 * Shows popups on a screen in a headless game and follows their animation to completion or early
 * destruction. Screen builds a canvas with a PopupScreenView that gets its popups from one of the
 * templates. Both templates go through Create, which also keeps the new popup in _popups so that a
 * test can inspect it. The completion callback sets _isDone.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Extras.Popups;
using Velkor.Extras.Ui;
using static Velkor.Engine.Build;

namespace Extras.Tests.Popups;

public sealed class PopupTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<BasePopupView> _popups = [];
    bool _isDone;

    [Fact]
    public void A_popup_flies_fades_out_and_is_removed()
    {
        var screen = Screen(CreateFlying);
        screen.ShowPopup(new() { Message = "+1", IsOverridePosition = true, ScreenPosition = new(300, 600) }, () => _isDone = true);
        var popup = _popups.Single();
        var alpha = popup.Node.Get<FadeGroup>()!;
        // The canvas has a scale of 2, so the screen position (300, 600) becomes (150, 300).
        Assert.Equal(("+1", new Vector2(150, 300)), (popup.MessageText.Text, popup.Node.AnchoredPosition));

        _game.Run(0.5);
        // Halfway through its second the popup is still opaque, and as its direction is purely
        // vertical, x has not changed.
        Assert.Equal((1, 150), (alpha.Alpha, popup.Node.AnchoredPosition.X));
        _game.Run(0.45);
        // At 0.95 s it is almost invisible but not complete. At 1.05 s it has ended and its node
        // is gone.
        Assert.InRange(alpha.Alpha, 0.001f, 0.1f);
        Assert.False(_isDone);
        _game.Run(0.1);
        Assert.True(_isDone);
        Assert.Empty(screen.Node.Children);
    }

    [Fact]
    public void A_popup_destroyed_with_its_screen_reports_no_completion()
    {
        var screen = Screen(CreateStill);
        screen.ShowPopup(new() { Message = "" }, () => _isDone = true);
        _game.Run(0.5);
        // The popup appears within 0.2 s and stays for 1 s, so at 0.5 s it is fully visible, with
        // 0.9 s still to go.
        Assert.Equal(1, _popups[0].Node.Get<FadeGroup>()!.Alpha);
        screen.Node.Destroy();
        // Longer than the animation would have needed, so a completion that was still pending
        // would show.
        _game.Run(2);
        Assert.False(_isDone || _popups[0].IsAlive);
    }

    public void Dispose() => _game.Dispose();

    PopupScreenView Screen(Template<BasePopupView> template)
    {
        var root = App.Scenes.Active.Root.AddChild();
        root.Add(new UiCanvas { ScaleFactor = 2 });
        return root.Add(new PopupScreenView { PopupViewsRoot = root, PopupViewTemplate = template });
    }

    BasePopupView CreateFlying() => Create((node, fade) => new FlyToAndFadePopupAnimation
    {
        AnimationTarget = node, AnimationTargetFadeGroup = fade, AnimationTimeSeconds = 1, AnimationFlyDistance = 200, AnimationDirection = new(0, 5),
    });

    BasePopupView CreateStill() => Create((_, fade) => new StaticPopupAnimation
    {
        AnimationTargetFadeGroup = fade, ShowDuration = 0.2f, ShowEase = Ease.Linear, DisplayDuration = 1, HideDuration = 0.2f, HideEase = Ease.Linear,
    });

    BasePopupView Create(Func<Node, FadeGroup, BasePopupAnimation> animation)
    {
        var label = Label("", new TextStyle());
        // The label's node carries the fade group, the animation and the popup. The arguments are
        // evaluated from the inside out, so the fade group exists before the animation that refers
        // to it.
        var popup = new BasePopupView { MessageText = label, PopupAnimation = label.Node.Add(animation(label, label.Node.Add(new FadeGroup()))) };
        _popups.Add(label.Node.Add(popup));
        return popup;
    }
}
