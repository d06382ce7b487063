using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>Turns touches into swaps: the player drags a tile to its neighbor, or taps one after the other.</summary>
public sealed class SwapInput : Component
{
    const float MinSwapDistance = FieldView.CellSize / 3;

    readonly FieldView _field;
    readonly Image _marker;
    readonly Func<bool> _acceptsInput;
    Cell? _pressed;
    object? _pressedTile;
    Cell? _chosen;

    /// <param name="acceptsInput">Returns whether the player can make a move.</param>
    public SwapInput(FieldView field, Func<bool> acceptsInput)
    {
        (_field, _acceptsInput) = (field, acceptsInput);
        _marker = Image(Pictures.Find("Match3/chosen")).Size(FieldView.CellSize, FieldView.CellSize).Hidden();
        _marker.Node.SetParent(field.Effects);
        var area = new PointerArea();
        area.Pressed += e => Press(field.CellAt(e.Position));
        area.Moved += e => Move(e.Travel);
        area.Released += e =>
        {
            if (e.IsCanceled)
            {
                Cancel();
                return;
            }

            Move(e.Travel);
            Release();
        };
        field.Node.Add(area);
        field.Node.Add(this);
    }

    /// <summary>Raised when the player touches a tile.</summary>
    public event Action? Touched;

    /// <summary>Raised when the player swaps two cells. The second one may be outside the field.</summary>
    public event Action<Cell, Cell>? Swapped;

    /// <summary>True while a finger is on a tile.</summary>
    public bool IsTouched => _pressed is not null;

    /// <summary>If set, it is called with the next tapped cell, and swaps are disabled.</summary>
    public Action<Cell>? Picked { get; set; }

    /// <summary>Cancels the current drag and selection.</summary>
    public void Cancel()
    {
        if (_pressed is { } cell && _field[cell] is { } tile) tile.MoveTo(FieldView.CenterOf(cell), Pace.Quick);
        _pressed = null;
        Choose(null);
    }

    /// <summary>A press during an animation counts if the same tile is still in the cell when the animation ends.</summary>
    void Press(Cell cell)
    {
        if (!TileField.Contains(cell)) return;
        (_pressed, _pressedTile) = (cell, _field[cell]?.Identity);
        if (!_acceptsInput()) return;
        Touched?.Invoke();
        if (Picked is null) _field[cell]?.ScaleTo(1, Pace.Normal).From(0.9f).Ease(Ease.OutBack);
    }

    void Move(Vector2 travel)
    {
        if (!_acceptsInput() || _pressed is not { } cell) return;
        if (_field[cell]?.Identity != _pressedTile)
        {
            _pressed = null;
            return;
        }

        if (Picked is not null)
        {
            // Dragging off the tile cancels the choice.
            if (travel.Length() >= MinSwapDistance) _pressed = null;
            return;
        }

        var isHorizontal = Math.Abs(travel.X) > Math.Abs(travel.Y);
        var delta = isHorizontal ? travel with { Y = 0 } : travel with { X = 0 };
        if (delta.Length() < MinSwapDistance)
        {
            // The tile follows the finger part of the way.
            if (_field[cell] is { } tile) tile.Node.AnchoredPosition = FieldView.CenterOf(cell) + delta * 0.7f;
            return;
        }

        Cancel();
        Swapped?.Invoke(cell, cell + (isHorizontal ? delta.X > 0 ? Cell.Right : Cell.Left : delta.Y > 0 ? Cell.Up : Cell.Down));
    }

    void Release()
    {
        if (_pressed is not { } cell) return;
        _pressed = null;
        if (!_acceptsInput()) return;
        if (Picked is { } picked)
        {
            picked(cell);
            return;
        }

        _field[cell]?.MoveTo(FieldView.CenterOf(cell), Pace.Quick);
        if (_chosen is not { } chosen)
        {
            Choose(cell);
            return;
        }

        Choose(null);
        if (chosen.DistanceTo(cell) == 1) Swapped?.Invoke(chosen, cell);
    }

    void Choose(Cell? cell)
    {
        _chosen = cell;
        _marker.Node.Active = cell is not null;
        if (cell is { } chosen) _marker.Node.AnchoredPosition = FieldView.CenterOf(chosen);
    }
}
