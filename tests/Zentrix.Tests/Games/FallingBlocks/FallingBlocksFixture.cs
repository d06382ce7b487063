using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.FallingBlocks;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Zentrix.Tests.Games.FallingBlocks;

/// <summary>Fixture: FallingBlocks on its host.</summary>
sealed class FallingBlocksFixture : IDisposable
{
    readonly TestSession _page = new();

    public FallingBlocksFixture(Tower tower)
    {
        Tower = tower;
        var type = new GameType("FallingBlocks", host => _ = new FallingBlocksGame(Host = host, tower)) { Rules = GameType.FallingBlocks.Rules, Help = GameType.FallingBlocks.Help };
        Result = GameHost.PlayAsync(_page.Session, new(type));
        while (App.Clock.IsPaused) Game.Run(0.1);
    }

    public Headless Game => _page.Game;

    public GameHost Host { get; private set; } = null!;

    public Tower Tower { get; }

    public Task<GameResultData> Result { get; }

    /// <summary>Puts down so many pieces, one each third of a second.</summary>
    public void Play(int pieces)
    {
        for (; pieces > 0 && !Tower.IsOver; pieces--)
        {
            FallingBlocksBot.Steer(Tower);
            Game.Run(0.33);
        }
    }

    public void Dispose() => _page.Dispose();
}
