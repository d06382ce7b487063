namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// A deterministic simulation of a game, without graphics: the same seed and actions give the same game. Each action is resolved at once,
/// and returns the steps to animate.
/// </summary>
public sealed class Puzzle
{
    public const int MaxMoves = 10;
    public const int GoalAmount = 30;
    public const int WinPoints = 500;
    public const int MovePoints = 100;

    readonly Random _random;
    readonly TileGenerator _tileGenerator;

    public Puzzle(int seed, Layout? layout = null)
    {
        _random = new Random(seed);
        Goal = AnyColorBut(TileColor.Empty);
        _tileGenerator = new TileGenerator(_random, Goal, layout);
        Boosters =
        [
            new(BoosterType.Hammer, AnyColorBut(Goal)),
            new(BoosterType.Magnet, AnyColorBut(Goal), Match3Content.MagnetCharge),
            new(BoosterType.Mixer, AnyColorBut(Goal)),
        ];
        do Fill();
        while (!Field.PossibleSwaps().Any());
    }

    /// <summary>The state after the last action, even if its steps are still being animated. Callers must not change it.</summary>
    public TileField Field { get; } = new();

    public TileColor Goal { get; }

    public int GoalLeft { get; private set; } = GoalAmount;

    public int MovesLeft { get; private set; } = MaxMoves;

    public IReadOnlyList<Booster> Boosters { get; }

    /// <summary>One point for each removed tile, plus the bonus for a victory.</summary>
    public int Score { get; private set; }

    public Match3FinishReason FinishReason { get; private set; }

    public PuzzleStats Stats { get; } = new();

    bool IsOver => FinishReason != Match3FinishReason.Exit;

    public Booster Find(BoosterType type) => Boosters.First(booster => booster.Type == type);

    /// <summary>Does nothing if the cells aren't neighbors, no move is left, or the game is over.</summary>
    public IReadOnlyList<Step> Swap(Cell a, Cell b)
    {
        if (IsOver || MovesLeft == 0 || !Field.AreNeighbors(a, b)) return [];
        if (!Field.CanSwap(a, b)) return [new SwapStep(a, b, HasMatch: false, MovesLeft)];
        Field.Swap(a, b);
        MovesLeft--;
        Stats.Moves++;
        return Settle(new SwapStep(a, b, HasMatch: true, MovesLeft));
    }

    /// <summary>Does nothing if the booster isn't ready, or the game is over. The mixer needs no target.</summary>
    public IReadOnlyList<Step> Use(BoosterType type, Cell target = default)
    {
        var booster = Find(type);
        if (IsOver || !booster.IsReady || (type != BoosterType.Mixer && !Field.HasMovableTile(target))) return [];
        booster.Use();
        Stats.Count(type);
        return type switch
        {
            BoosterType.Mixer => Settle(Shuffle()),
            BoosterType.Magnet => Settle(Clear(Destruction.UseMagnet(Field, target)), Fall()),
            _ => Settle(Clear(Destruction.UseHammer(Field, target)), Fall()),
        };
    }

    /// <summary>Ends the game if time is up, the goal is reached or no move is left. Returns whether it is over.</summary>
    public bool TryFinish(bool isTimeUp = false)
    {
        if (IsOver) return true;
        if (isTimeUp) FinishReason = Match3FinishReason.TimerEnd;
        else if (GoalLeft == 0) FinishReason = Match3FinishReason.GoalDone;
        else if (MovesLeft == 0) FinishReason = Match3FinishReason.MovesOver;
        if (FinishReason == Match3FinishReason.GoalDone) Score += WinPoints + MovesLeft * MovePoints;
        return IsOver;
    }

    /// <summary>Clears matches until there are none, and shuffles the field if the player can neither swap nor use a booster.</summary>
    List<Step> Settle(params IEnumerable<Step> firstSteps)
    {
        List<Step> steps = [.. firstSteps];
        while (true)
        {
            if (Destruction.ClearMatches(Field) is { Count: > 0 } blasts) steps.AddRange([Clear(blasts), Fall()]);
            else if (IsStuck()) steps.Add(Shuffle());
            else return steps;
        }
    }

    bool IsStuck() => GoalLeft > 0 && MovesLeft > 0 && !Boosters.Any(booster => booster.IsReady) && !Field.PossibleSwaps().Any();

    ClearStep Clear(IReadOnlyList<Blast> blasts)
    {
        var movesBefore = MovesLeft;
        foreach (var blast in blasts)
        {
            foreach (var (_, tile) in blast.Tiles) Count(tile);
            if (blast.Created is null) continue;
            Stats.SpecialsCreated++;
            MovesLeft = Math.Min(MovesLeft + 1, MaxMoves);
        }

        return new(blasts, MovesLeft, MovesLeft > movesBefore);
    }

    void Count(Tile tile)
    {
        Score++;
        if (tile.Color == Goal && GoalLeft > 0) GoalLeft--;
        foreach (var booster in Boosters)
            if (booster.Collect(tile)) Stats.MagnetsReady++;
    }

    /// <summary>Fills each empty cell with the next tile above it, or a new one. Tiles fall past locked cells.</summary>
    FallStep Fall()
    {
        var moves = new List<TileMove>();
        for (var x = 0; x < TileField.Side; x++)
        {
            var from = new Cell(x, 0);
            for (var to = from; TileField.Contains(to); to += Cell.Up)
            {
                if (Field[to] != Tile.Empty) continue;
                if (from.Y <= to.Y) from = to + Cell.Up;
                while (TileField.Contains(from) && !Field[from].IsMovable) from += Cell.Up;
                moves.Add(new(Take(from), from, to));
                Field[to] = moves[^1].Tile;
                from += Cell.Up;
            }
        }

        return new(moves);
    }

    /// <summary>Takes the tile out of a cell; for a cell above the field, returns a new tile.</summary>
    Tile Take(Cell cell)
    {
        if (!TileField.Contains(cell)) return _tileGenerator.Next(cell.X);
        var tile = Field[cell];
        Field[cell] = Tile.Empty;
        return tile;
    }

    ShuffleStep Shuffle()
    {
        var cells = TileField.Cells.Where(Field.HasMovableTile).ToList();
        var targets = cells.ToArray();
        _random.Shuffle(targets);
        var moves = cells.Zip(targets, (from, to) => new TileMove(Field[from], from, to)).ToList();
        foreach (var move in moves) Field[move.To] = move.Tile;
        return new(moves);
    }

    /// <summary>Refills the field with tiles that don't match.</summary>
    void Fill()
    {
        foreach (var cell in TileField.Cells) Field[cell] = Tile.Empty;
        Fall();
        while (Field.FindMatches() is { Count: > 0 } groups)
            foreach (var group in groups)
            {
                var cell = group[_random.Next(group.Count)];
                Field[cell] = new(AnyColorBut(Field[cell].Color));
            }
    }

    TileColor AnyColorBut(TileColor color)
    {
        var colors = Match3Content.Colors.Where(other => other != color).ToArray();
        return colors[_random.Next(colors.Length)];
    }
}
