/*
 * Opens the game in a real host and session, but with a tower that the test supplies and can
 * prepare or inspect. The constructor returns only when the clock runs, so tests start after the
 * countdown.
 */
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.FallingBlocks;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Zentrix.Tests.Games.FallingBlocks;

/// <summary>Runs FallingBlocks in a <see cref="GameHost"/>.</summary>
sealed class FallingBlocksFixture : IDisposable
{
    readonly TestSession _test = new();

    public FallingBlocksFixture(Tower tower)
    {
        Tower = tower;
        // The host is caught when the game is opened. The real rules and help are reused, so the
        // time limit is the usual one.
        var type = new GameType("FallingBlocks", host => _ = new FallingBlocksGame(Host = host, tower)) { Rules = GameType.FallingBlocks.Rules, Help = GameType.FallingBlocks.Help };
        Result = GameHost.PlayAsync(_test.Session, new(type));
        while (App.Clock.IsPaused) Game.Run(0.1);
    }

    public Headless Game => _test.Game;

    public GameHost Host { get; private set; } = null!;

    public Tower Tower { get; }

    public Task<GameResultData> Result { get; }

    /// <summary>Drops this many pieces, three per second.</summary>
    public void Play(int pieces)
    {
        // Steer only starts the drop, and the frames after it let the piece land before the next
        // one is steered.
        for (; pieces > 0 && !Tower.IsOver; pieces--)
        {
            FallingBlocksBot.Steer(Tower);
            Game.Run(0.33);
        }
    }

    public void Dispose() => _test.Dispose();
}
