using Velkor.Engine.Art;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.FallingBlocks;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.SlidingTiles;
using Velkor.Zentrix.Games.TankGame;
using Velkor.Zentrix.Games.Vortawing;

namespace Velkor.Zentrix.Games;

/// <summary>A game, with everything that the client needs to know about it.</summary>
public sealed class GameType(string name, Action<GameHost>? open = null)
{
    /// <summary>Stands for all games that this version doesn't know.</summary>
    public static readonly GameType None = new("None");

    public static readonly GameType Blocks = new("Blocks", host => _ = new BlocksGame(host))
    {
        Rules = new() { Seconds = 180, FreePauses = 3, PausePenalty = 100 },
        Help =
        [
            new("MiniTutor.BlocksDrag", "blocks-drag"),
            new("MiniTutor.BlocksLine", "blocks-line"),
            new("MiniTutor.BlocksCombo", "blocks-combo"),
            new("MiniTutor.BlocksGem", "blocks-gem"),
            new("MiniTutor.BlocksBonuses", "blocks-bonuses"),
        ],
    };

    public static readonly GameType Match3 = new("Match3", host => _ = new Match3Game(host))
    {
        Rules = new() { Seconds = 120, FreePauses = 3, PausePenalty = 10, SkipsCountdown = true },
        Help =
        [
            new("MiniTutor.Match3Swap", "match3-swap"),
            new("MiniTutor.Match3Goal", "match3-goal"),
            new("MiniTutor.Match3Specials", "match3-specials"),
            new("MiniTutor.Match3Effects", "match3-effects"),
            new("MiniTutor.Match3Boosters", "match3-boosters"),
        ],
    };

    public static readonly GameType Vortawing = new("Vortawing", host => _ = new VortawingGame(host))
    {
        Rules = new() { FreePauses = 3, PausePenalty = 50, HasStartScreen = true, PausesWhenHidden = false },
        IsInLobby = false,
    };

    public static readonly GameType TankGame = new("TankGame", host => _ = new TanksGame(host))
    {
        Rules = new() { HasStartScreen = true },
        Help = [new("MiniTutor.TankDrive", "tank-drive"), new("MiniTutor.TankDefend", "tank-defend")],
        FirstHelpSeconds = 1,
        IsInLobby = false,
    };

    public static readonly GameType FallingBlocks = new("FallingBlocks", host => _ = new FallingBlocksGame(host))
    {
        Rules = new() { Seconds = 180, FreePauses = 3, PausePenalty = 100 },
        Help = [new("MiniTutor.FallingSteer", "falling-steer"), new("MiniTutor.FallingRows", "falling-rows")],
        IsInLobby = false,
    };

    public static readonly GameType SlidingTiles = new("SlidingTiles", host => _ = new SlidingTilesGame(host))
    {
        Rules = new() { HasStartScreen = true, HasCountdownAfterStart = true },
        Help = [new("MiniTutor.TilesMerge", "tiles-merge"), new("MiniTutor.TilesBoost", "tiles-boost")],
        IsInLobby = false,
    };

    public static readonly IReadOnlyList<GameType> All = [Blocks, Match3, Vortawing, TankGame, FallingBlocks, SlidingTiles];

    /// <summary>The name that is sent to the server and stored.</summary>
    public string Name => name;

    /// <summary>The term of the game's name.</summary>
    public string Title => $"Games.{name}";

    /// <summary>Creates the game on its host; null only for <see cref="None"/>.</summary>
    public Action<GameHost>? Open => open;

    public GameRules Rules { get; init; } = new();

    public IReadOnlyList<HelpPage> Help { get; init; } = [];

    /// <summary>How long players must stay on the first help page, so that they don't skip it by accident.</summary>
    public float FirstHelpSeconds { get; init; }

    /// <summary>The lobby shows the game if it is in the server's catalog.</summary>
    public bool IsInLobby { get; init; } = true;

    public Picture Icon => PictureOf("icon");

    /// <summary>A wide picture for the background of a card.</summary>
    public Picture Cover => PictureOf("cover");

    /// <summary>Finds a game by the server's name. Blocks and Match3 may have longer names there, such as "Match-3".</summary>
    public static GameType Find(string text) =>
        All.FirstOrDefault(game => game.Name.Equals(text, StringComparison.OrdinalIgnoreCase))
        ?? (text.Contains("block", StringComparison.OrdinalIgnoreCase) ? Blocks
            : text.Contains("match", StringComparison.OrdinalIgnoreCase) ? Match3
            : None);

    public override string ToString() => name;

    Picture PictureOf(string kind) => this == None ? Pictures.Find("Brand/mark") : Pictures.Find($"Games/{name.ToLowerInvariant()}-{kind}");
}
