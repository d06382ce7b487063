using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Games.TankGame;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

/// <summary>Runs TankGame in a <see cref="GameHost"/>, and plays it by touch.</summary>
sealed class TanksFixture : IDisposable
{
    readonly TestSession _test = new();
    TanksGame _tanks = null!;

    public TanksFixture(Battle battle)
    {
        var type = new GameType("TankGame", host => _tanks = new(host, battle)) { Rules = GameType.TankGame.Rules, Help = GameType.TankGame.Help };
        Result = GameHost.PlayAsync(_test.Session, new(type));
        Game.Run(0.5);
    }

    public Headless Game => _test.Game;

    public GameBar Bar => App.Scenes.Root.Find<GameHost>()!.Bar;

    public Battle Battle => _tanks.Battle;

    public Task<GameResultData> Result { get; }

    /// <summary>Goes through the help pages, and starts the game.</summary>
    public void Start()
    {
        foreach (var term in (string[])["MiniTutor.Next", "MiniTutor.Done", "Universal.Play"])
        {
            Game.Tap(LocalizedText.Translate(term));
            Game.Run(0.3);
        }
    }

    /// <summary>Plays for this long, or until the game is over.</summary>
    public void Play(double seconds = double.PositiveInfinity)
    {
        for (; seconds > 0 && !Battle.IsOver; seconds -= 1 / 60.0)
        {
            TankBot.Play(Battle);
            Game.Frame();
        }

        App.Pointer.Release(App.Pointer.Position);
    }

    public void Dispose() => _test.Dispose();
}
