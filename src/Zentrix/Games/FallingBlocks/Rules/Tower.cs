using static Velkor.Zentrix.Games.FallingBlocks.Rules.FallingBlocksContent;

namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>
/// Simulates a game without graphics: pieces fall, full rows disappear, and the game is over when the tower reaches the top. Time advances
/// only in <see cref="Step"/>.
/// </summary>
public sealed class Tower
{
    const float DropRowsPerSecond = 240;

    // Wall kicks: the column offsets to try when a piece turns.
    static readonly int[] Shifts = [0, -1, 1, -2, 2];

    readonly Bag _bag;
    readonly List<PieceKind> _next = [];
    float _sinceFall;
    float _age;
    int _dropped;
    bool _canHold = true;

    public Tower(int seed)
    {
        _bag = new(new(seed));
        for (var i = 0; i < NextPieces; i++) _next.Add(_bag.Take());
        Begin(TakeNext());
    }

    public event Action<Landing>? Landed;

    /// <summary>Raised when a new piece begins to fall.</summary>
    public event Action? PieceChanged;

    public event Action? LevelReached;

    public Field Field { get; } = new();

    public Piece Piece { get; private set; }

    public IReadOnlyList<PieceKind> Next => _next;

    public PieceKind? Held { get; private set; }

    /// <summary>The index of the level, from 0.</summary>
    public int LevelNumber { get; private set; }

    public Level Level => Levels[LevelNumber];

    public int Score { get; private set; }

    public int RowsCleared { get; private set; }

    /// <summary>True while a dropped piece is falling; it can't be moved or turned to the right then.</summary>
    public bool IsDropping { get; private set; }

    public bool IsOver { get; private set; }

    public void Step(float seconds)
    {
        if (IsOver) return;
        _age += seconds;
        _sinceFall += seconds;
        if (_sinceFall > SecondsPerRow / Level.Speed) Fall();
        if (IsDropping) DropFurther((int)Math.Max(1, MathF.Round(DropRowsPerSecond * seconds)));
    }

    /// <summary>Moves the piece by one column.</summary>
    public void Move(Cell direction)
    {
        if (!IsDropping) TryPut(Piece.Moved(direction));
    }

    public void TurnRight()
    {
        if (IsDropping) return;
        foreach (var shift in Shifts)
            if (TryPut(Piece.Turned(1).Moved(new(shift, 0)))) return;
    }

    /// <summary>Doesn't try wall kicks, but also works while a dropped piece is falling.</summary>
    public void TurnLeft() => TryPut(Piece.Turned(-1));

    /// <summary>Drops the piece at full speed.</summary>
    public void Drop() => IsDropping = !IsOver;

    /// <summary>Lands a piece that was dropped before time was up.</summary>
    public void FinishDrop()
    {
        if (IsDropping && !IsOver) DropFurther(Field.Height);
    }

    /// <summary>
    /// Holds the piece, and continues with the one that was held before or, if there was none, the next one. Returns false if the player
    /// has already done so since the last landing.
    /// </summary>
    public bool Hold()
    {
        if (!_canHold || IsOver) return false;
        var kind = Held ?? TakeNext();
        Held = Piece.Kind;
        Begin(kind);
        _canHold = false;
        return true;
    }

    void Fall()
    {
        // Keeps the remainder, otherwise pieces would fall more slowly at a low frame rate.
        _sinceFall -= SecondsPerRow / Level.Speed;
        if (TryPut(Piece.Moved(Cell.Down))) return;
        Land();
        // The next piece falls by one row at once.
        TryPut(Piece.Moved(Cell.Down));
    }

    void DropFurther(int rows)
    {
        for (var i = 0; i < rows && TryPut(Piece.Moved(Cell.Down)); i++) _dropped++;
        if (!Field.Fits(Piece.Moved(Cell.Down))) Land();
    }

    bool TryPut(Piece piece)
    {
        if (IsOver || !Field.Fits(piece)) return false;
        Piece = piece;
        return true;
    }

    void Land()
    {
        Field.Put(Piece);
        var rows = Field.ClearRows();
        RowsCleared += rows.Count;
        Score += PointsFor(rows.Count);
        IsOver = Field.IsFull;
        Landed?.Invoke(new(Piece, rows, _dropped));
        if (IsOver) return;
        RaiseLevel();
        Begin(TakeNext());
    }

    int PointsFor(int rows)
    {
        var secondsToFall = Field.Height * SecondsPerRow / Level.Speed;
        return (int)Math.Max(0, (secondsToFall - (int)_age + 1) * PointsPerSecondSaved * Level.Bonus + RowPoints[rows]);
    }

    void RaiseLevel()
    {
        if (LevelNumber + 1 == Levels.Count || Score < Levels[LevelNumber + 1].Score) return;
        LevelNumber++;
        LevelReached?.Invoke();
    }

    PieceKind TakeNext()
    {
        _next.Add(_bag.Take());
        var kind = _next[0];
        _next.RemoveAt(0);
        return kind;
    }

    void Begin(PieceKind kind)
    {
        // The piece starts with its highest blocks in the top row.
        var top = kind[0].Max(cell => cell.Y);
        Piece = new(kind, new((Field.Width - kind.Size) / 2, Field.Height - 1 - top));
        _age = 0;
        _dropped = 0;
        IsDropping = false;
        _canHold = true;
        PieceChanged?.Invoke();
    }
}
