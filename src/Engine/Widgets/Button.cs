using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Widgets;

/// <summary>Makes its node a button: it gives way while it is pressed, and is pale while it can't be.</summary>
public sealed class Button : Component
{
    const float PressedScale = 0.94f;
    // In seconds. Further presses are ignored for so long after one.
    const double Pause = 0.3;

    readonly PointerArea _area = new();

    // Whoever stops the tweens of the node would leave it squeezed if this one were among them.
    readonly object _squeeze = new();

    bool _isPressed;
    double _restsUntil;

    public event Action? Clicked;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Release();
            if (IsAlive) FadeGroup.ShowUsable(Node, value);
        }
    } = true;

    /// <summary>Whatever lies below feels the same press.</summary>
    public bool PassesThrough
    {
        get => _area.PassesThrough;
        set => _area.PassesThrough = value;
    }

    /// <summary>Does what a press does.</summary>
    public void Click()
    {
        if (!Interactable || App.Clock.UnscaledTime < _restsUntil) return;
        _restsUntil = App.Clock.UnscaledTime + Pause;
        Clicked?.Invoke();
    }

    protected override void OnCreated()
    {
        _area.Pressed += _ => Press();
        _area.Released += _ => Release();
        _area.Clicked += _ => Click();
        Node.Add(_area);
        if (!Interactable) FadeGroup.ShowUsable(Node, false);
    }

    protected override void OnDisabled() => Release();

    void Press()
    {
        if (!Interactable) return;
        _isPressed = true;
        Squeeze(PressedScale, 0.07f, Ease.OutQuad);
    }

    void Release()
    {
        if (!_isPressed) return;
        _isPressed = false;
        Squeeze(1, 0.25f, Ease.OutBack);
    }

    void Squeeze(float scale, float seconds, Ease ease)
    {
        App.Tweens.Kill(_squeeze);
        App.Tweens.To(_squeeze, _ => Node.Squeeze, (_, scale) => Node.Squeeze = scale, scale, seconds).Ease(ease).Unscaled();
    }
}
