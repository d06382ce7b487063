/*
 * Puts a given board into a headless game and plays it as a user would. The test and the game
 * share one Board, so Play can ask SlidingTilesBot for a direction, swipe, and read the effect
 * straight from the rules. Start must come before Play, as it closes the help and waits until the
 * clock runs.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.SlidingTiles;
using Velkor.Zentrix.Games.SlidingTiles.Rules;

namespace Zentrix.Tests.Games.SlidingTiles;

/// <summary>Runs SlidingTiles in a <see cref="GameHost"/>, and plays it by swipes.</summary>
sealed class SlidingTilesFixture : IDisposable
{
    readonly TestSession _test = new();

    public SlidingTilesFixture(Board board)
    {
        Board = board;
        var type = new GameType("SlidingTiles", host => _ = new SlidingTilesGame(host, board)) { Rules = GameType.SlidingTiles.Rules, Help = GameType.SlidingTiles.Help };
        Result = GameHost.PlayAsync(_test.Session, new(type));
        Game.Run(0.5);
    }

    public Headless Game => _test.Game;

    public Board Board { get; }

    public Task<GameResultData> Result { get; }

    /// <summary>Goes through the help pages that new players see, and starts the game.</summary>
    public void Start()
    {
        // The labels are translated at this moment, so a test has to change the language before it
        // calls Start.
        foreach (var term in (string[])["MiniTutor.Next", "MiniTutor.Done", "Universal.Play"])
        {
            Game.Tap(LocalizedText.Translate(term));
            Game.Run(0.5);
        }

        while (App.Clock.IsPaused) Game.Run(0.1);
    }

    /// <summary>Makes this many moves, or plays to the end.</summary>
    public void Play(int moves = int.MaxValue)
    {
        for (; moves > 0 && !Board.IsOver; moves--)
        {
            var before = Board.Moves;
            Swipe(SlidingTilesBot.Choose(Board));
            while (Board.IsMoving) Game.Frame();
            // An ignored swipe or a double move fails here at once, instead of looping on.
            Assert.Equal(before + 1, Board.Moves);
        }
    }

    public void Swipe(Cell direction)
    {
        var start = new Vector2(540, 900);
        App.Pointer.Press(start);
        // The direction (1, 0) ends the swipe at (640, 900).
        App.Pointer.Release(start + 100 * new Vector2(direction.X, direction.Y));
        Game.Frame();
    }

    public void Dispose() => _test.Dispose();
}
