using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Sounds;

/// <summary>The product's sounds, each read from the file of its name when first asked for.</summary>
public static class Clips
{
    public static Clip ButtonPress => field ??= Read("button-press");
    public static Clip Back => field ??= Read("back");
    public static Clip TabSwitch => field ??= Read("tab-switch");
    public static Clip Toggle => field ??= Read("toggle");
    public static Clip PopupOpen => field ??= Read("popup-open");
    public static Clip PopupClose => field ??= Read("popup-close");
    public static Clip Error => field ??= Read("error");
    public static Clip Success => field ??= Read("success");

    public static Clip Coin => field ??= Read("coin");
    public static Clip CoinsShower => field ??= Read("coins-shower");
    public static Clip Gem => field ??= Read("gem");
    public static Clip PrizeReveal => field ??= Read("prize-reveal");
    public static Clip Fanfare => field ??= Read("fanfare");
    public static Clip SoftLose => field ??= Read("soft-lose");

    /// <summary>The last three seconds, each higher than the one before.</summary>
    public static IReadOnlyList<Clip> Countdown => field ??= ReadRow("countdown", 3);
    public static Clip CountdownGo => field ??= Read("countdown-go");
    public static Clip TimeWarning => field ??= Read("time-warning");
    public static Clip GameOver => field ??= Read("game-over");

    public static Clip BlockPickUp => field ??= Read("block-pick-up");
    public static Clip BlockDrop => field ??= Read("block-drop");
    public static Clip BlockRefused => field ??= Read("block-refused");

    /// <summary>One to four lines at once.</summary>
    public static IReadOnlyList<Clip> LineClear => field ??= ReadRow("line-clear", 4);
    public static IReadOnlyList<Clip> Combo => field ??= ReadRow("combo", 6);
    public static Clip BonusRocket => field ??= Read("bonus-rocket");
    public static Clip BonusUfo => field ??= Read("bonus-ufo");
    public static Clip BonusBomb => field ??= Read("bonus-bomb");
    public static Clip FieldClear => field ??= Read("field-clear");

    public static Clip Swap => field ??= Read("swap");
    public static Clip SwapRefused => field ??= Read("swap-refused");

    /// <summary>Alike, to be chosen from at random.</summary>
    public static IReadOnlyList<Clip> Match => field ??= ReadRow("match", 3);
    public static Clip SpecialMade => field ??= Read("special-made");
    public static Clip SpecialExplodes => field ??= Read("special-explodes");

    public static Clip MenuMusic => field ??= Read("music-menu");
    public static Clip GameMusic => field ??= Read("music-game");

    static IReadOnlyList<Clip> ReadRow(string name, int count) => [.. Enumerable.Range(1, count).Select(i => Read($"{name}-{i}"))];

    static Clip Read(string name)
    {
        using var file = typeof(Clips).Assembly.GetManifestResourceStream(typeof(Clips), $"{name}.sound")!;
        return new Clip(name, new StreamReader(file).ReadToEnd());
    }
}
