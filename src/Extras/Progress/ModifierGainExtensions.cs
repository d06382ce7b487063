using Velkor.Engine;
using Velkor.Zentrix.Progress;

namespace Velkor.Extras.Progress;

public static class ModifierGainExtensions
{
    /// <summary>Adds a bonus. The same amount extends the current bonus; another amount replaces it.</summary>
    public static void AddOrUpdate(this ActiveModifiers active, ModifierGain gain)
    {
        var last = active.Modifiers.FirstOrDefault(modifier => modifier.Type == gain.Type);
        var start = last?.Amount == gain.Amount ? last.End : App.Clock.UtcNow;
        if (last is not null) active.Remove(last);
        active.Add(new(gain.Type, gain.Amount, start.AddSeconds(gain.DurationInSeconds)));
    }
}
