using System.Numerics;

namespace Velkor.Zentrix.Games.SlidingTiles.Rules;

/// <summary>
/// Simulates a game without graphics: a move slides all tiles in one direction, equal ones merge, and a new one appears. Time advances only
/// in <see cref="Step"/>.
/// </summary>
public sealed class Board
{
    public const int Side = 4;

    /// <summary>How long a tile takes to move by one cell.</summary>
    public const float SecondsPerCell = 0.1f;

    const int NewNumber = 2;

    // How much a merge fills the boost: more for higher numbers, relative to the highest so far.
    const float MinGain = 0.08f;
    const float GainPerDoubling = 0.02f;

    readonly Random _random;
    readonly int[,] _numbers = new int[Side, Side];
    readonly HashSet<Cell> _merged = [];
    Cell _direction;
    float _sinceTilesMoved;

    /// <param name="numbers">The initial numbers, row by row from the upper left. If omitted, two tiles start in random cells.</param>
    public Board(int seed, params IReadOnlyList<int> numbers)
    {
        _random = new(seed);
        for (var i = 0; i < numbers.Count; i++) this[new(i % Side, Side - 1 - i / Side)] = numbers[i];
        if (numbers.Count > 0) return;
        AddTile();
        AddTile();
    }

    /// <summary>Raised when a tile moves from one cell to the next.</summary>
    public event Action<Cell, Cell>? Slid;

    public event Action<Merge>? Merged;

    /// <summary>Raised when a new tile appears.</summary>
    public event Action<Cell>? Appeared;

    public static IEnumerable<Cell> Cells { get; } = [.. from y in Enumerable.Range(0, Side) from x in Enumerable.Range(0, Side) select new Cell(x, y)];

    public Boost Boost { get; } = new();

    public int Score { get; private set; }

    /// <summary>The number of moves, including those that changed nothing.</summary>
    public int Moves { get; private set; }

    /// <summary>The highest number that a merge has made.</summary>
    public int HighestNumber { get; private set; }

    public bool IsMoving { get; private set; }

    /// <summary>True if the latest move has moved or merged a tile.</summary>
    public bool HasChanged { get; private set; }

    public bool IsOver { get; private set; }

    /// <summary>0 where there is no tile.</summary>
    public int this[Cell cell]
    {
        get => _numbers[cell.X, cell.Y];
        private set => _numbers[cell.X, cell.Y] = value;
    }

    /// <summary>Starts a move. Returns false if another one is running, or the game is over.</summary>
    /// <param name="direction">The direction, as the step to a neighboring cell.</param>
    public bool Push(Cell direction)
    {
        if (IsMoving || IsOver) return false;
        _direction = direction;
        _sinceTilesMoved = 0;
        HasChanged = false;
        IsMoving = true;
        _merged.Clear();
        MoveTiles();
        return true;
    }

    public void Step(float seconds)
    {
        if (IsOver) return;
        Boost.Drain(seconds);
        _sinceTilesMoved += seconds;
        if (!IsMoving || _sinceTilesMoved < SecondsPerCell) return;
        _sinceTilesMoved -= SecondsPerCell;
        MoveTiles();
    }

    void MoveTiles()
    {
        var moves = false;
        for (var line = 0; line < Side; line++) moves |= MoveLine(line);
        if (moves) HasChanged = true;
        else EndMove();
    }

    /// <summary>Moves the first movable tile of a line by one cell, or merges it.</summary>
    bool MoveLine(int line)
    {
        for (var i = 1; i < Side; i++)
        {
            var (to, from) = (CellOf(line, i - 1), CellOf(line, i));
            if (this[from] == 0) continue;
            if (this[to] == 0) Slide(from, to);
            else if (this[to] == this[from] && !_merged.Contains(to) && !_merged.Contains(from)) MergeInto(to, from);
            else continue;
            return true;
        }

        return false;
    }

    /// <summary>Index 0 is at the edge that the tiles move toward.</summary>
    Cell CellOf(int line, int index)
    {
        var position = _direction.X + _direction.Y > 0 ? Side - 1 - index : index;
        return _direction.X == 0 ? new(line, position) : new(position, line);
    }

    void Slide(Cell from, Cell to)
    {
        (this[to], this[from]) = (this[from], 0);
        Slid?.Invoke(from, to);
    }

    void MergeInto(Cell to, Cell from)
    {
        var number = this[to] * 2;
        (this[to], this[from]) = (number, 0);
        _merged.Add(to);
        var isRecord = number > HighestNumber;
        HighestNumber = Math.Max(HighestNumber, number);
        Score += number * Boost.Multiplier;
        Boost.Fill((MinGain + GainPerDoubling * BitOperations.Log2((uint)number)) * number / HighestNumber);
        Merged?.Invoke(new(from, to, number, isRecord));
    }

    void EndMove()
    {
        IsMoving = false;
        Moves++;
        if (!HasChanged) return;
        AddTile();
        IsOver = !CanMove();
    }

    void AddTile()
    {
        List<Cell> free = [.. Cells.Where(cell => this[cell] == 0)];
        var cell = free[_random.Next(free.Count)];
        this[cell] = NewNumber;
        Appeared?.Invoke(cell);
    }

    bool CanMove() => Cells.Any(cell =>
        this[cell] == 0 || cell.X > 0 && this[cell] == this[cell + Cell.Left] || cell.Y > 0 && this[cell] == this[cell + Cell.Down]);
}
