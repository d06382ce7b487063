using System.Numerics;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Games.Blocks;
using Zentrix.Tests.Net;

namespace Velkor.Bench;

/// <summary>What players see most.</summary>
static class ProductScenes
{
    public static readonly IReadOnlyDictionary<string, Func<Measurement>> All = new Dictionary<string, Func<Measurement>>
    {
        ["menu"] = MeasureMenu,
        ["blocks"] = MeasureBlocks,
    };

    /// <summary>The menu of a player who has just signed in, with all that waits below it.</summary>
    static Measurement MeasureMenu()
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        online.Until(() => App.Scenes.Top.Find<LoadingScreen>() is { IsVisible: false });
        return Measurement.Of(online.Game);
    }

    /// <summary>One figure after the other is dragged to its place, and lines burst.</summary>
    static Measurement MeasureBlocks()
    {
        using var program = new Headless();
        Product.Play(GameType.Blocks, new JRaw(ServerSettings.Json));
        program.Run(5);
        using var steps = Play(new(program, App.Scenes.Top.Find<BlocksScene>()!)).GetEnumerator();
        return Measurement.Of(program, () => steps.MoveNext());
    }

    static IEnumerable<Vector2> Play(BlocksPlayer player)
    {
        while (true)
        {
            if (player.Choose() is var (view, cell))
            {
                foreach (var at in player.Drag(view, cell)) yield return at;
                App.Pointer.Release(App.Pointer.Position);
            }

            for (var rest = 20; rest > 0; rest--) yield return default;
        }
    }
}
