using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look.Popups;

/// <summary>Plays the tweens that a template carries for an occasion, wherever in it they are.</summary>
public static class AnimManager
{
    public static void PlayAnim(AnimTag tag, Node container)
    {
        foreach (var tweens in TweensIn(container)) tweens.Restart(tag.ToString());
    }

    /// <summary>Puts everything back to where it was before.</summary>
    public static void StopAnim(AnimTag tag, Node container)
    {
        foreach (var tweens in TweensIn(container)) tweens.Rewind(tag.ToString());
    }

    /// <summary>Seconds until the last of them has ended.</summary>
    public static float LengthOf(AnimTag tag, Node container) =>
        (float)TweensIn(container).Select(tweens => tweens.LengthOf(tag.ToString())).DefaultIfEmpty().Max();

    static IEnumerable<TweenSet> TweensIn(Node container) => container.FindAll<TweenSet>().Where(tweens => tweens.IsRunning);
}
