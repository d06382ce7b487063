using Velkor.Engine.Timing;

namespace Velkor.Framework.Async;

public static class TimelineExtensions
{
    /// <summary>What awaits this goes on when so much of this time has passed, at the earliest in the next frame.</summary>
    public static IAwaiter Delay(this Timeline time, double seconds = 0)
    {
        var delay = new ActionAwaiter();
        time.After(seconds, delay.Continue);
        return delay;
    }
}
