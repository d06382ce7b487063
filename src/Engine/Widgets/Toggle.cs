using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Widgets;

/// <summary>A switch: each press turns it over, and its knob glides to the other end.</summary>
public sealed class Toggle : Component
{
    const float GlideTime = 0.18f;
    // Between the knob and the end where it rests.
    const float Inset = 8;

    readonly PointerArea _area = new();
    float _place;

    /// <summary>Raised when it was turned over.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            App.Tweens.Kill(this);
            Place = value ? 1 : 0;
        }
    }

    public required Node Knob { get; init; }

    /// <summary>Takes one colour or the other.</summary>
    public required Graphic Track { get; init; }

    public Color OnColor { get; init; } = Color.White;

    public Color OffColor { get; init; } = Color.White;

    /// <summary>Where the knob is: 0 at the left end, 1 at the right one.</summary>
    float Place
    {
        get => _place;
        set
        {
            _place = value;
            Knob.AnchorMin = Knob.AnchorMax = Knob.Pivot = new(value, 0.5f);
            Knob.AnchoredPosition = new(Inset * (1 - 2 * value), 0);
            Track.Color = Color.Lerp(OffColor, OnColor, Math.Clamp(value, 0, 1));
        }
    }

    /// <summary>Does what a press does.</summary>
    public void TurnOver()
    {
        var from = _place;
        IsOn = !IsOn;
        App.Tweens.To(this, toggle => toggle.Place, (toggle, place) => toggle.Place = place, IsOn ? 1 : 0, GlideTime)
            .From(from).Ease(Ease.OutCubic).Unscaled();
        Changed?.Invoke(IsOn);
    }

    protected override void OnCreated()
    {
        Place = _place;
        _area.Clicked += _ =>
        {
            // A double click would turn it there and back.
            if (!App.Pointer.IsDoubleClick) TurnOver();
        };
        Node.Add(_area);
    }
}
