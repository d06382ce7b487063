using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Zentrix.Games.FallingBlocks.Playfield;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>Steers the piece: it follows the finger sideways, turns at a tap, and drops at a swipe down. Keys do the same.</summary>
sealed class PieceInput : Component
{
    const float DropWay = 130;

    readonly Tower _tower;
    Vector2? _start;
    bool _isTap;

    public PieceInput(Tower tower)
    {
        _tower = tower;
        var area = new PointerArea();
        area.Pressed += e => (_start, _isTap) = (e.Position, true);
        area.Moved += e => Follow(e.Position);
        area.Released += _ => Release();
        new Node("Steering").Fill().With(area).Add(this);
    }

    /// <summary>Asks for the keys of this frame.</summary>
    public void ReadKeys()
    {
        var keys = App.Keyboard;
        if (keys.WasPressed(Key.Up)) _tower.TurnRight();
        if (keys.WasPressed(Key.Z)) _tower.TurnLeft();
        if (keys.WasPressed(Key.Left)) _tower.Move(Cell.Left);
        if (keys.WasPressed(Key.Right)) _tower.Move(Cell.Right);
        // Held on, it doesn't drop the next piece too.
        if (keys.WasPressed(Key.Down)) _tower.Drop();
    }

    void Follow(Vector2 finger)
    {
        if (_start is not { } start) return;
        var way = finger - start;
        if (Math.Abs(way.Y) > Math.Abs(way.X))
        {
            if (way.Length() < DropWay) return;
            _start = null;
            if (way.Y < 0) _tower.Drop();
            return;
        }

        var columns = (int)(way.X / FieldView.CellSize);
        if (columns == 0) return;
        for (var i = Math.Abs(columns); i > 0; i--) _tower.Move(columns > 0 ? Cell.Right : Cell.Left);
        (_start, _isTap) = (new(start.X + columns * FieldView.CellSize, finger.Y), false);
    }

    void Release()
    {
        if (_start is not null && _isTap && !App.Clock.IsHeld) _tower.TurnRight();
        _start = null;
    }
}
