using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Sounds;

/// <summary>The product's sounds. Each is synthesized from the recipe in the file with its name.</summary>
public static class Clips
{
    static readonly List<Clip> All = [];

    public static Clip ButtonPress { get; } = Read("button-press");
    public static Clip Back { get; } = Read("back");
    public static Clip TabSwitch { get; } = Read("tab-switch");
    public static Clip Toggle { get; } = Read("toggle");
    public static Clip PopupOpen { get; } = Read("popup-open");
    public static Clip PopupClose { get; } = Read("popup-close");
    public static Clip Error { get; } = Read("error");
    public static Clip Warning { get; } = Read("warning");
    public static Clip Success { get; } = Read("success");

    public static Clip Coin { get; } = Read("coin");
    public static Clip CoinsShower { get; } = Read("coins-shower");
    public static Clip Gem { get; } = Read("gem");
    public static Clip RewardPiece { get; } = Read("reward-piece");
    public static Clip PrizeReveal { get; } = Read("prize-reveal");
    public static Clip Fanfare { get; } = Read("fanfare");
    public static Clip SoftLose { get; } = Read("soft-lose");

    /// <summary>One tick for each of the last three seconds, each higher than the one before.</summary>
    public static IReadOnlyList<Clip> Countdown { get; } = ReadSeries("countdown", 3);
    public static Clip CountdownGo { get; } = Read("countdown-go");

    /// <summary>
    /// Played when a minute and when half a minute is left, and for each of the last ten seconds until the countdown takes over.
    /// </summary>
    public static Clip TimeWarning { get; } = Read("time-warning");
    public static Clip TimeUp { get; } = Read("time-up");
    public static Clip GameOver { get; } = Read("game-over");

    public static Clip BlockPickUp { get; } = Read("block-pick-up");
    public static Clip BlockDrop { get; } = Read("block-drop");
    public static Clip BlockRefused { get; } = Read("block-refused");

    /// <summary>One for each consecutive clear.</summary>
    public static IReadOnlyList<Clip> LineClear { get; } = ReadSeries("line-clear", 6);

    /// <summary>Played in addition to <see cref="LineClear"/>, for two, three and four or more lines at once.</summary>
    public static IReadOnlyList<Clip> ManyLines { get; } = ReadSeries("many-lines", 3);
    public static IReadOnlyList<Clip> Combo { get; } = ReadSeries("combo", 6);
    public static Clip BonusRocket { get; } = Read("bonus-rocket");
    public static Clip BonusUfo { get; } = Read("bonus-ufo");
    public static Clip BonusBomb { get; } = Read("bonus-bomb");
    public static Clip FieldClear { get; } = Read("field-clear");

    public static Clip Swap { get; } = Read("swap");
    public static Clip SwapRefused { get; } = Read("swap-refused");

    /// <summary>One for each step of a cascade.</summary>
    public static IReadOnlyList<Clip> Match { get; } = ReadSeries("match", 6);
    public static Clip SpecialMade { get; } = Read("special-made");
    public static Clip SpecialRocket { get; } = Read("special-rocket");
    public static Clip SpecialLightningCharge { get; } = Read("special-lightning-charge");

    /// <summary>A single bolt of lightning.</summary>
    public static Clip SpecialLightning { get; } = Read("special-lightning");
    public static Clip SpecialBomb { get; } = Read("special-bomb");
    public static Clip BoosterReady { get; } = Read("booster-ready");
    public static Clip BoosterHammer { get; } = Read("booster-hammer");
    public static Clip BoosterMagnet { get; } = Read("booster-magnet");
    public static Clip BoosterMixer { get; } = Read("booster-mixer");
    public static Clip GoalTile { get; } = Read("goal-tile");
    public static Clip GoalReached { get; } = Read("goal-reached");

    /// <summary>Lasts as long as the animation that lights up the field, and ends in a chord.</summary>
    public static Clip GameWon { get; } = Read("game-won");
    public static Clip GameLost { get; } = Read("game-lost");

    public static Clip FlyerUp { get; } = Read("flyer-up");
    public static Clip FlyerDiamond { get; } = Read("flyer-diamond");
    public static Clip FlyerCrash { get; } = Read("flyer-crash");
    public static Clip FlyerFaster { get; } = Read("flyer-faster");

    /// <summary>Engine sounds, looped while the tank stands or drives.</summary>
    public static Clip TankIdle { get; } = Read("tank-idle");
    public static Clip TankMove { get; } = Read("tank-move");
    public static Clip TankArrived { get; } = Read("tank-arrived");
    public static Clip TankShot { get; } = Read("tank-shot");
    public static Clip TankDestroyed { get; } = Read("tank-destroyed");
    public static Clip EnemyDestroyed { get; } = Read("enemy-destroyed");
    public static Clip HeartBroken { get; } = Read("heart-broken");
    public static Clip ShieldLost { get; } = Read("shield-lost");
    public static Clip ItemFuel { get; } = Read("item-fuel");
    public static Clip ItemStone { get; } = Read("item-stone");
    public static Clip ItemShield { get; } = Read("item-shield");
    public static Clip ItemLife { get; } = Read("item-life");
    public static Clip ItemQuickFire { get; } = Read("item-quick-fire");

    public static Clip PieceSlam { get; } = Read("piece-slam");
    public static Clip PieceHold { get; } = Read("piece-hold");

    public static Clip TilesSlide { get; } = Read("tiles-slide");
    public static Clip TilesMerge { get; } = Read("tiles-merge");
    public static Clip TilesRecord { get; } = Read("tiles-record");

    public static Clip MenuMusic { get; } = Read("music-menu");
    public static Clip GameMusic { get; } = Read("music-game");
    public static Clip FlightMusic { get; } = Read("music-flight");

    /// <summary>
    /// Synthesizes all sound effects in the background, one after another, so that even the first one plays without delay.
    /// </summary>
    public static async Task PrepareAsync()
    {
        foreach (var clip in All) await clip.PrepareAsync();
    }

    static IReadOnlyList<Clip> ReadSeries(string name, int count) => [.. Enumerable.Range(1, count).Select(i => Read($"{name}-{i}"))];

    static Clip Read(string name)
    {
        using var file = typeof(Clips).Assembly.GetManifestResourceStream(typeof(Clips), $"{name}.sound")!;
        var clip = new Clip(name, new StreamReader(file).ReadToEnd());
        All.Add(clip);
        return clip;
    }
}
