using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Widgets;

/// <summary>Makes its node a button: it shrinks while pressed, and is faded while disabled.</summary>
public sealed class Button : Component
{
    const float PressedScale = 0.94f;

    readonly PointerArea _area = new();
    readonly ClickDebounce _debounce = new();

    // The press animation has its own tween target: killing the node's tweens would otherwise leave the button at its pressed size.
    readonly object _squeeze = new();

    bool _isPressed;

    public event Action? Clicked;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Release();
            if (IsAlive) FadeGroup.SetEnabledLook(Node, value);
        }
    } = true;

    /// <summary>Lets presses reach the nodes below as well.</summary>
    public bool PassesThrough
    {
        get => _area.PassesThrough;
        set => _area.PassesThrough = value;
    }

    /// <summary>Acts as if the player had clicked the button.</summary>
    public void Click()
    {
        if (Interactable && _debounce.TryClick()) Clicked?.Invoke();
    }

    protected override void OnCreated()
    {
        _area.Pressed += _ => Press();
        _area.Released += _ => Release();
        _area.Clicked += _ => Click();
        Node.Add(_area);
        if (!Interactable) FadeGroup.SetEnabledLook(Node, false);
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
        App.Tweens.To(_squeeze, _ => Node.PressScale, (_, scale) => Node.PressScale = scale, scale, seconds).Ease(ease).Unscaled();
    }
}
