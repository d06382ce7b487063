using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>The game on the screen without the host around it, which a test stands in for.</summary>
sealed class BlocksTable : IDisposable
{
    readonly ReactiveEvent<GameOverExternalReason> _timeIsUp = new();
    readonly ReactiveTrigger _exit = new();
    readonly ObservableValue<uint> _score = new();
    readonly BlocksCtx _ctx;

    public BlocksTable(bool tutorial = false, string? settings = null)
    {
        Translations.Load(typeof(Palette).Assembly, "Texts");
        App.Scenes.Register(BlocksScene.Name, BlocksScene.Build);
        var load = App.Scenes.Load(BlocksScene.Name);
        Game.Frame();
        Game.Frame();
        Host = new()
        {
            tutorialActive = new ObservableValue<bool>(tutorial),
            remoteConfigJson = new JRaw(settings ?? ServerSettings.Json),
            gameStartedExternalTrigger = new(),
            gameOverExternalEvent = _timeIsUp,
            startGameTrigger = new(),
            finishGameTrigger = new(),
            gameStats = new([]),
            cheaterStats = new([]),
            isForceExit = new(),
            gameOverTimeLeft = new ObservableValue<TimeSpan?>(new(0, 1, 30)),
            timerAddTime = new(),
            stopTimer = new(),
            gamePaused = new ObservableValue<bool>(),
            timerPaused = new(),
            onExitGame = _exit,
            gameScore = _score,
            addScoreEvent = new(),
            callHaptic = new(),
            playSound = new(),
            stopSound = new(),
            overrideGameDurationEvent = new(),
            analytics = new(null!),
        };
        Host.addScoreEvent.Subscribe(points => _score.Value += points);
        var entryPoint = load.Result.Find<BlocksEntryPoint>()!;
        entryPoint.GameOverScreenView.Node.Active = entryPoint.GamePauseTimerScreenView!.Node.Active = false;
        entryPoint.GameInfoScreenView.SetCtx(new()
        {
            Score = _score,
            CallHaptic = Host.callHaptic,
            GamePaused = new(),
            GameOverTimeLeft = Host.gameOverTimeLeft,
        });
        _ctx = new BlocksCtx(Host, entryPoint.SceneContext);
        load.Result.Root.Own(new BlocksGameEntity(_ctx));
        Player = new BlocksPlayer(Game, Scene);
    }

    public Headless Game { get; } = new();

    public GameEntryPoint.Ctx Host { get; }

    public SceneContext Scene => _ctx.Scene;

    public BlocksPlayer Player { get; }

    public void EndTime() => _timeIsUp.Notify(GameOverExternalReason.GAME_TIME_IS_UP);

    public void Leave() => _exit.Notify();

    /// <summary>Lays out blocks, from the top row down: '#' is one, '.' an empty cell.</summary>
    public void Fill(string rows)
    {
        foreach (var (y, row) in rows.Split('/').Reverse().Index())
            foreach (var (x, cell) in row.Index())
                if (cell == '#') _ctx.Field[new(x, y)].Become(_ctx.Config.FindBlock(1).GetData());
        Scene.FieldView.Refresh();
    }

    /// <summary>Puts these figures into the slots, and nothing else.</summary>
    public void Give(params string[] figures)
    {
        foreach (var (slot, name) in figures.Index())
        {
            var figure = _ctx.Config.FigureConfigs.First(config => config.FigureName == name).GetData();
            figure.FillWith(_ctx.Config.FindBlock(2));
            _ctx.OnSpawnNewFigure.Notify(figure, slot);
        }

        Player.Run(1);
    }

    public void Give(BonusType bonus)
    {
        _ctx.OnSpawnNewBonus.Notify(_ctx.Config.FindBonus(bonus).GetData(), 0);
        Player.Run(1);
    }

    public void Dispose() => Game.Dispose();
}
