using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

/// <summary>Runs Match-3 in a <see cref="GameHost"/>, and plays it by touch.</summary>
sealed class Match3Fixture : IDisposable
{
    readonly TestSession _test = new();
    readonly int _seed;

    public Match3Fixture(int seed = 1, Layout? layout = null, bool isFirstGame = false)
    {
        _seed = seed;
        var type = new GameType("Match3", host => Match = new(host, seed, isFirstGame ? Layout.Tutorial : layout)) { Rules = GameType.Match3.Rules };
        Result = GameHost.PlayAsync(_test.Session, new(type)
        {
            IsFirstGame = isFirstGame,
            TutorialCompleted = () => IsTutorialCompleted = true,
            Paused = score => PausedScore = score,
            Ended = score => FinalScore = score,
        });
    }

    public Headless Game => _test.Game;

    public Match3Game Match { get; private set; } = null!;

    public Puzzle Puzzle => Match.Puzzle;

    public Task<GameResultData> Result { get; }

    public bool IsTutorialCompleted { get; private set; }

    /// <summary>Set as soon as the rules have ended the game.</summary>
    public uint? FinalScore { get; private set; }

    /// <summary>The score that counts if the player never returns from the pause.</summary>
    public PausedScore? PausedScore { get; private set; }

    /// <summary>Waits until the player may do something, or the game is over.</summary>
    public void WaitUntilReady()
    {
        for (var frames = 0; frames < 1200 && !Match.AcceptsInput; frames++) Game.Frame();
    }

    /// <summary>Drags a tile to its neighbor.</summary>
    public void Drag(Cell from, Cell to)
    {
        var (start, end) = (Match.Scene.Field.ScreenPositionOf(from), Match.Scene.Field.ScreenPositionOf(to));
        App.Pointer.Press(start);
        Game.Frame();
        for (var i = 1; i <= 4; i++)
        {
            App.Pointer.Move(start + (end - start) * i / 4);
            Game.Frame();
        }

        App.Pointer.Release(end);
        Game.Frame();
    }

    public void Tap(Cell cell) => Game.Tap(Match.Scene.Field.ScreenPositionOf(cell));

    /// <summary>Simulates the game up to the winning swap, and makes that swap with the pointer.</summary>
    public void Win()
    {
        var simulation = new Puzzle(_seed);
        List<IReadOnlyList<Step>> moves = [];
        while (simulation.GoalLeft > 0) moves.Add(Match3Bot.Play(simulation));
        foreach (var _ in moves.Skip(1)) Match3Bot.Play(Puzzle);
        Match.Scene.Field.Show(Puzzle.Field);
        var swap = Assert.IsType<SwapStep>(moves[^1][0]);
        Drag(swap.A, swap.B);
    }

    /// <summary>Quits through the pause screen.</summary>
    public void Leave(Action? beforeConfirming = null)
    {
        Game.Tap(Match.Host.Bar.PauseButton);
        Game.Run(0.5);
        Game.Tap("End game");
        Game.Run(0.5);
        beforeConfirming?.Invoke();
        Game.Tap("End game");
    }

    /// <summary>Whether each tile is shown in its cell, and none is moving.</summary>
    public bool ShowsField() => TileField.Cells.All(cell =>
        Match.Scene.Field[cell] is { } view && view.Tile == Puzzle.Field[cell] && view.Node.AnchoredPosition == FieldView.CenterOf(cell));

    public void Dispose() => _test.Dispose();
}
