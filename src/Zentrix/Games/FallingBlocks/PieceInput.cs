using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.FallingBlocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>Steers the piece: it follows the finger sideways, turns at a tap, and drops at a swipe down. Keys do the same.</summary>
sealed class PieceInput : Component
{
    const float DropDistance = 130;

    readonly Tower _tower;
    Vector2? _start;
    bool _isTap;
    bool _mayDrop;

    public PieceInput(GameHost host, Tower tower)
    {
        _tower = tower;
        var touch = new GameTouch(host);
        touch.Pressed += e => (_start, _isTap, _mayDrop) = (e.Position, true, true);
        touch.Moved += e => Follow(e.Position);
        touch.Released += _ => Release();
        touch.Node.Add(this);
        tower.Landed += _ =>
        {
            // If the piece has landed by itself during the touch, the swipe must not drop the next one.
            if (!tower.IsDropping) _mayDrop = false;
        };
    }

    /// <summary>Handles the keys that were pressed in this frame.</summary>
    public void ReadKeys()
    {
        var keys = App.Keyboard;
        if (keys.WasPressed(Key.Up)) Steer(_tower.TurnRight);
        if (keys.WasPressed(Key.Z)) Steer(_tower.TurnLeft);
        if (keys.WasPressed(Key.Left)) Steer(() => _tower.Move(Cell.Left));
        if (keys.WasPressed(Key.Right)) Steer(() => _tower.Move(Cell.Right));
        // Only on key down: holding the key must not drop the next piece too.
        if (keys.WasPressed(Key.Down)) _tower.Drop();
    }

    /// <summary>Runs an action, and plays a sound if it has moved or turned the piece.</summary>
    void Steer(Action action)
    {
        var before = _tower.Piece;
        action();
        if (_tower.Piece != before) App.Sounds.PlayOnce(Clips.BlockPickUp, 0.5f);
    }

    void Follow(Vector2 finger)
    {
        if (_start is not { } start) return;
        var delta = finger - start;
        if (Math.Abs(delta.Y) > Math.Abs(delta.X))
        {
            if (delta.Length() < DropDistance) return;
            _start = null;
            if (delta.Y < 0 && _mayDrop) _tower.Drop();
            return;
        }

        var columns = (int)(delta.X / FieldView.CellSize);
        if (columns == 0) return;
        for (var i = Math.Abs(columns); i > 0; i--) Steer(() => _tower.Move(columns > 0 ? Cell.Right : Cell.Left));
        (_start, _isTap) = (new(start.X + columns * FieldView.CellSize, finger.Y), false);
    }

    void Release()
    {
        if (_start is not null && _isTap) Steer(_tower.TurnRight);
    }
}
