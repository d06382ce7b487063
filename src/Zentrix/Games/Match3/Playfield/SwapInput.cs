using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>Turns touches into swaps: the player drags a block to its neighbour, or taps one after the other.</summary>
public sealed class SwapInput : Component
{
    /// <summary>The drag distance that makes a swap.</summary>
    const float Decision = FieldView.CellSize / 3;

    readonly FieldView _field;
    readonly Image _marker;
    readonly Func<bool> _isOpen;
    Cell? _pressed;
    object? _pressedBlock;
    Cell? _chosen;

    /// <param name="isOpen">Whether the player may do something now.</param>
    public SwapInput(FieldView field, Func<bool> isOpen)
    {
        (_field, _isOpen) = (field, isOpen);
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

    /// <summary>Raised when the player touches a block.</summary>
    public event Action? Touched;

    /// <summary>Raised when the player swaps two cells. The second one may lie outside the field.</summary>
    public event Action<Cell, Cell>? Swapped;

    /// <summary>A finger lies on a block.</summary>
    public bool IsHolding => _pressed is not null;

    /// <summary>If set, receives the next tapped cell in place of a swap.</summary>
    public Action<Cell>? Picked { get; set; }

    /// <summary>Cancels the current drag and selection.</summary>
    public void Cancel()
    {
        if (_pressed is { } cell && _field[cell] is { } block) block.MoveTo(FieldView.CenterOf(cell), Pace.Quick);
        _pressed = null;
        Choose(null);
    }

    /// <summary>A press during an animation counts if the same block is still under the finger when the field has come to rest.</summary>
    void Press(Cell cell)
    {
        if (!BlocksField.Contains(cell)) return;
        (_pressed, _pressedBlock) = (cell, _field[cell]?.Identity);
        if (!_isOpen()) return;
        Touched?.Invoke();
        if (Picked is null) _field[cell]?.ScaleTo(1, Pace.Normal).From(0.9f).Ease(Ease.OutBack);
    }

    void Move(Vector2 travel)
    {
        if (!_isOpen() || _pressed is not { } cell) return;
        if (_field[cell]?.Identity != _pressedBlock)
        {
            _pressed = null;
            return;
        }

        if (Picked is not null)
        {
            // Dragging off the block cancels the choice.
            if (travel.Length() >= Decision) _pressed = null;
            return;
        }

        var isLevel = Math.Abs(travel.X) > Math.Abs(travel.Y);
        var way = isLevel ? travel with { Y = 0 } : travel with { X = 0 };
        if (way.Length() < Decision)
        {
            // It follows the finger, but not all the way.
            if (_field[cell] is { } block) block.Node.AnchoredPosition = FieldView.CenterOf(cell) + way * 0.7f;
            return;
        }

        Cancel();
        Swapped?.Invoke(cell, cell + (isLevel ? way.X > 0 ? Cell.Right : Cell.Left : way.Y > 0 ? Cell.Up : Cell.Down));
    }

    void Release()
    {
        if (_pressed is not { } cell) return;
        _pressed = null;
        if (!_isOpen()) return;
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
        if (cell is { } place) _marker.Node.AnchoredPosition = FieldView.CenterOf(place);
    }
}
