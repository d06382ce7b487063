namespace Velkor.Zentrix.Events;

/// <summary>The player's progress in an event with its own levels.</summary>
/// <param name="gamesNeeded">Number of games before experience counts.</param>
/// <param name="thresholds">Total experience at which each level is complete.</param>
public sealed class TrophyRoad(string eventId, uint gamesNeeded, IReadOnlyList<uint> thresholds, uint experience)
{
    public string EventId => eventId;

    public uint GamesNeeded => gamesNeeded;

    public ObservableValue<uint> Experience { get; } = new(experience);

    /// <summary>Number of completed levels.</summary>
    public int Level => thresholds.TakeWhile(threshold => threshold <= Experience.Value).Count();

    /// <summary>Progress in the current level, from 0 to 1.</summary>
    public float Progress => IsComplete ? 1 : (Experience.Value - Start) / (float)(End - Start);

    bool IsComplete => Level == thresholds.Count;

    uint Start => Level == 0 ? 0 : thresholds[Level - 1];

    uint End => thresholds[Level];

    public void Add(uint points)
    {
        if (!IsComplete) Experience.Value = (uint)Math.Min((ulong)Experience.Value + points, thresholds[^1]);
    }

    /// <summary>Adds experience in percent of the current level. The excess counts as the same percentage of the next level.</summary>
    public void AddPercent(float percent)
    {
        var rest = percent;
        while (rest > 0 && !IsComplete)
        {
            var (span, percentLeft) = (End - Start, (1 - Progress) * 100);
            if (rest < percentLeft)
            {
                Experience.Value += (uint)(rest * span / 100);
                return;
            }
            rest -= percentLeft;
            Experience.Value = End;
        }
    }
}
