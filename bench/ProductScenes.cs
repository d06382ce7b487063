using System.Numerics;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.FallingBlocks;
using Velkor.Zentrix.Games.FallingBlocks.Rules;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Games.SlidingTiles;
using Velkor.Zentrix.Games.TankGame;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Games.Blocks;
using Zentrix.Tests.Games.FallingBlocks;
using Zentrix.Tests.Games.SlidingTiles;
using Zentrix.Tests.Games.TankGame;
using Zentrix.Tests.Games.Vortawing;
using Zentrix.Tests.Net;

namespace Velkor.Bench;

/// <summary>Benchmarks of the menu and the games.</summary>
static class ProductScenes
{
    public static readonly IReadOnlyDictionary<string, Func<Measurement>> All = new Dictionary<string, Func<Measurement>>
    {
        ["menu"] = MeasureMenu,
        ["blocks"] = MeasureBlocks,
        ["match3"] = MeasureMatch3,
        ["falling-blocks"] = MeasureFallingBlocks,
        ["sliding-tiles"] = MeasureSlidingTiles,
        ["tanks"] = MeasureTanks,
        ["vortawing"] = MeasureVortawing,
    };

    /// <summary>The main menu, right after signing in.</summary>
    static Measurement MeasureMenu()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.WaitUntil(() => App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false });
        return Measurement.Of(online.Game);
    }

    /// <summary>A bot drags one figure after another to its place and clears lines.</summary>
    static Measurement MeasureBlocks()
    {
        using var program = new Headless();
        Product.Play(GameType.Blocks, new JRaw(ServerSettings.Json));
        program.Run(5);
        using var steps = Play(new(program, App.Scenes.Root.Find<BlocksScene>()!)).GetEnumerator();
        return Measurement.Of(program, () => steps.MoveNext());
    }

    /// <summary>One swap starts a chain reaction across the whole field, and the falling tiles keep it going.</summary>
    static Measurement MeasureMatch3()
    {
        const string Row = "r r r b b b g", Specials = "r- r r* b b! b g|";
        var rowsAbove = Enumerable.Repeat((string[])[Row, Row, Row, Specials, Row, Row, Row], 14).SelectMany(rows => rows);
        var layout = new Layout(
        [
            .. rowsAbove,
            "o p o p o p o",
            "p o p o p o p",
            "o p o y! o p o",
            "p y y o y y p",
            "o p o y* o p o",
            "p o p y- p o p",
            "o p o p o p o",
        ]);
        using var program = new Headless();
        Match3Game game = null!;
        Product.Play(new GameType("Match3", host => game = new(host, seed: 1, layout)) { Rules = GameType.Match3.Rules }, settings: null);
        program.Run(6);
        App.Pointer.Press(game.Scene.Field.ScreenPositionOf(new(3, 4)));
        App.Pointer.Move(game.Scene.Field.ScreenPositionOf(new(3, 3)));
        return Measurement.Of(program);
    }

    /// <summary>The last stage, with the maximum number of enemies.</summary>
    static Measurement MeasureTanks()
    {
        var battle = TankBot.Play(seed: 28, battle => battle.Stage == TankContent.Stages.Count - 1);
        using var program = new Headless();
        Product.Play(new GameType("TankGame", host => _ = new TanksGame(host, battle)) { Rules = new() { SkipsCountdown = true } }, settings: null);
        var measurement = Measurement.Of(program, () => TankBot.Play(battle));
        return battle.IsOver ? throw new InvalidOperationException("The battle was over too early") : measurement;
    }

    /// <summary>A flight from its 30th second on, when it is fast.</summary>
    static Measurement MeasureVortawing()
    {
        using var program = new Headless();
        VortawingGame game = null!;
        Product.Play(new GameType("Vortawing", host => game = new(host, seed: 3)) { Rules = new() { SkipsCountdown = true } }, settings: null);
        program.Run(0.1);
        var bot = new VortawingBot(game.Flight);
        while (game.Flight.Time < 30) Play();
        var measurement = Measurement.Of(program, Steer);
        return game.Flight.IsOver ? throw new InvalidOperationException("The flight was over too early") : measurement;

        void Play()
        {
            Steer();
            program.Frame();
        }

        void Steer()
        {
            App.Pointer.Release(Screen.Size / 2);
            if (bot.WantsToJump()) App.Pointer.Press(Screen.Size / 2);
        }
    }

    /// <summary>A high tower, on which a bot drops piece after piece and clears rows.</summary>
    static Measurement MeasureFallingBlocks()
    {
        var tower = new Tower(seed: 2);
        foreach (var cell in Field.Cells.Where(cell => cell.Y < 12 && (cell.X + 3 * cell.Y) % Field.Width != 0)) tower.Field[cell] = tower.Piece.Kind;
        using var program = new Headless();
        Product.Play(new GameType("FallingBlocks", host => _ = new FallingBlocksGame(host, tower)) { Rules = new() { SkipsCountdown = true } }, settings: null);
        var frames = 0;
        var measurement = Measurement.Of(program, () =>
        {
            if (++frames % 20 == 0 && !tower.IsDropping) FallingBlocksBot.Steer(tower);
        });
        return tower.IsOver ? throw new InvalidOperationException("The tower reached the top too early") : measurement;
    }

    /// <summary>A board after 200 moves, on which a bot keeps tiles sliding and merging.</summary>
    static Measurement MeasureSlidingTiles()
    {
        var board = SlidingTilesBot.Play(seed: 3, moves: 200);
        using var program = new Headless();
        Product.Play(new GameType("SlidingTiles", host => _ = new SlidingTilesGame(host, board)) { Rules = new() { SkipsCountdown = true } }, settings: null);
        var measurement = Measurement.Of(program, () =>
        {
            if (!board.IsMoving && !board.IsOver) board.Push(SlidingTilesBot.Choose(board));
        });
        return board.IsOver ? throw new InvalidOperationException("The board was blocked too early") : measurement;
    }

    static IEnumerable<Vector2> Play(BlocksBot bot)
    {
        while (true)
        {
            if (bot.Choose() is var (view, cell))
            {
                foreach (var position in bot.Drag(view, cell)) yield return position;
                App.Pointer.Release(App.Pointer.Position);
            }

            for (var pause = 20; pause > 0; pause--) yield return default;
        }
    }
}
