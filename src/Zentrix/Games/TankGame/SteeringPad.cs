/*
 * Turns touches into a steering direction along one axis. Pressing sets the start point, and each
 * move measures the finger's offset from it, updates Direction and redraws base and knob.
 * Releasing clears Direction and puts both back at their resting place.
 */
using System.Numerics;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.TankGame;

/// <summary>A virtual joystick that appears where the finger touches. Its base follows a finger that moves too far.</summary>
sealed class SteeringPad : Component
{
    const float MinDistance = 24;
    const float MaxDistance = 110;

    readonly Node _base = Stack().Size(300, 300).At(Anchor.Center).On(Surfaces.Well.Rounded with { BorderColor = Palette.Edge, BorderWidth = 6 });
    readonly Node _knob = Stack().Size(130, 130).At(Anchor.Center).On(Surfaces.Violet.Rounded);
    Vector2 _start;

    public SteeringPad(GameHost host)
    {
        var touch = new GameTouch(host);
        touch.Pressed += e => Press(e.Position);
        touch.Moved += e => Move(e.Position);
        touch.Ended += Release;
        Stack(touch, _base, _knob).Fill().Named("Steering").Add(this);
        Release();
    }

    /// <summary>The direction along one axis; zero while the player doesn't steer.</summary>
    public Vector2 Direction { get; private set; }

    void Press(Vector2 finger)
    {
        _start = finger;
        Move(finger);
    }

    void Move(Vector2 finger)
    {
        var delta = finger - _start;
        var length = delta.Length();
        // Pulls the start after the finger until they are MaxDistance apart: at a length of 150 it
        // moves by 40, which leaves 110.
        if (length > MaxDistance) _start += delta * (1 - MaxDistance / length);
        Show(_start, finger);
        // The longer axis wins, and a tie goes to the vertical one. An offset of (80, 60) gives
        // (0.8, 0), so the result can be shorter than 1. The minimum distance also prevents a
        // division by zero.
        Direction = length < MinDistance ? default
            : Math.Abs(delta.X) > Math.Abs(delta.Y) ? new(delta.X / length, 0)
            : new(0, delta.Y / length);
    }

    void Release()
    {
        Direction = default;
        var home = new Vector2(Screen.Size.X / 2, 210);
        Show(home, home);
    }

    void Show(Vector2 start, Vector2 finger)
    {
        _base.AnchoredPosition = start - Screen.Size / 2;
        _knob.AnchoredPosition = finger - Screen.Size / 2;
    }
}
