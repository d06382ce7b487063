/*
 * Runs a seeded battle through GameRunner in a headless session and plays it with one finger. In
 * each frame, Play asks TankDriver for a direction, and Steer turns it into a drag. Tests can also
 * call Steer themselves to hold a direction.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.TankGame;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

/// <summary>The game on its host, and somebody with one finger who plays it.</summary>
sealed class TanksTable : IDisposable
{
    static readonly Vector2 Finger = new(540, 300);

    readonly TestSession _page = new();
    TanksGame _tanks = null!;

    public TanksTable(int seed)
    {
        // Host and _tanks stay null until this factory is called, so Battle can't be read before
        // then.
        var type = new GameType("TankGame", host => _tanks = new(Host = host, seed)) { Rules = GameType.TankGame.Rules, Help = GameType.TankGame.Help };
        Result = new GameRunner(_page.Session).PlayAsync(new(type));
    }

    public Headless Game => _page.Game;

    public GameHost Host { get; private set; } = null!;

    public Battle Battle => _tanks.Battle;

    public Task<GameResultData> Result { get; }

    /// <summary>Plays for so long, or until the game is over.</summary>
    public void Play(double seconds = double.PositiveInfinity)
    {
        for (; seconds > 0 && !Battle.IsOver; seconds -= 1 / 60.0)
        {
            Steer(TankDriver.Steer(Battle));
            Game.Frame();
        }

        // Lifts the finger, or the last drag would go on after Play returns.
        Steer(default);
    }

    public void Steer(Vector2 way)
    {
        // The old drag has to end first, so that the new one is measured from Finger.
        App.Pointer.Release(App.Pointer.Position);
        if (way == default) return;
        App.Pointer.Press(Finger);
        App.Pointer.Move(Finger + way * 100);
    }

    public void Dispose() => _page.Dispose();
}
