using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Widgets;

/// <summary>Makes its node a button: it gives way while it is pressed, and is pale while it can't be.</summary>
public sealed class Button : Component
{
    const float PressedScale = 0.94f;
    // In seconds. Further presses are ignored for so long after one.
    const double Pause = 0.3;

    readonly PointerArea _area = new();
    readonly ObservableValue<ButtonState> _state = new();
    double _restsUntil;

    public event Action? Clicked;

    /// <summary>For whoever dresses the button.</summary>
    public ReadOnlyObservableValue<ButtonState> State => _state;

    public bool Interactable
    {
        get => _state.Value != ButtonState.Off;
        set
        {
            if (Interactable == value) return;
            if (_state.Value == ButtonState.Pressed) Release();
            _state.Value = value ? ButtonState.Ready : ButtonState.Off;
            if (IsAlive) FadeGroup.ShowUsable(Node, value);
        }
    }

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

    protected override void OnDestroyed() => _state.Dispose();

    void Press()
    {
        if (!Interactable) return;
        _state.Value = ButtonState.Pressed;
        Squeeze(PressedScale, 0.07f, Ease.OutQuad);
    }

    void Release()
    {
        if (_state.Value != ButtonState.Pressed) return;
        _state.Value = ButtonState.Ready;
        Squeeze(1, 0.25f, Ease.OutBack);
    }

    // A tween of the state, since whoever stops those of the node would leave it squeezed.
    void Squeeze(float scale, float seconds, Ease ease)
    {
        App.Tweens.Kill(_state);
        App.Tweens.To(_state, _ => Node.Squeeze, (_, scale) => Node.Squeeze = scale, scale, seconds).Ease(ease).Unscaled();
    }
}
