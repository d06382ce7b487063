using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Widgets;

/// <summary>A toggle switch. Each press flips it, and its knob slides to the other end.</summary>
public sealed class Toggle : Component
{
    const float SlideTime = 0.18f;
    // The space between the knob and the end of the track.
    const float Inset = 8;

    readonly PointerArea _area = new();
    readonly ClickDebounce _debounce = new();
    float _knobPosition;

    /// <summary>Raised with the new state when the switch was flipped, but not when <see cref="IsOn"/> is set.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            App.Tweens.Kill(this);
            KnobPosition = value ? 1 : 0;
        }
    }

    public required Node Knob { get; init; }

    /// <summary>The background of the knob, in <see cref="OnColor"/> or <see cref="OffColor"/>.</summary>
    public required Graphic Track { get; init; }

    public Color OnColor { get; init; } = Color.White;

    public Color OffColor { get; init; } = Color.White;

    /// <summary>The position of the knob: 0 at the left end, 1 at the right end.</summary>
    float KnobPosition
    {
        get => _knobPosition;
        set
        {
            _knobPosition = value;
            Knob.AnchorMin = Knob.AnchorMax = Knob.Pivot = new(value, 0.5f);
            Knob.AnchoredPosition = new(Inset * (1 - 2 * value), 0);
            Track.Color = Color.Lerp(OffColor, OnColor, Math.Clamp(value, 0, 1));
        }
    }

    /// <summary>Acts as if the player had pressed the switch.</summary>
    public void Flip()
    {
        var from = _knobPosition;
        IsOn = !IsOn;
        App.Tweens.To(this, toggle => toggle.KnobPosition, (toggle, position) => toggle.KnobPosition = position, IsOn ? 1 : 0, SlideTime)
            .From(from).Ease(Ease.OutCubic).Unscaled();
        Changed?.Invoke(IsOn);
    }

    protected override void OnCreated()
    {
        // Places the knob even if IsOn was never set.
        KnobPosition = _knobPosition;
        _area.Clicked += _ =>
        {
            if (_debounce.TryClick()) Flip();
        };
        Node.Add(_area);
    }
}
