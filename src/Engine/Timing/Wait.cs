namespace Velkor.Engine.Timing;

/// <summary>What a step-wise routine returns to say when it goes on; at the earliest that is the next frame.</summary>
public readonly struct Wait
{
    public static readonly Wait Frame;

    internal double Length { get; private init; }
    internal bool IsUnscaled { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal IEnumerator<Wait>? Steps { get; private init; }

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(double seconds) => new() { Length = seconds };

    /// <summary>Seconds that pass while the game is held too.</summary>
    public static Wait Unscaled(double seconds) => new() { Length = seconds, IsUnscaled = true };

    public static Wait Until(Func<bool> condition) => new() { Condition = condition };

    /// <summary>Runs another routine to its end first.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { Steps = steps };
}
