namespace Velkor.Zentrix.Games.SlidingTiles.Rules;

/// <summary>Merges fill the meter, and time drains it. The fuller it is, the more points merges earn.</summary>
public sealed class Boost
{
    const int Levels = 4;
    const float LossPerSecond = 0.035f;

    /// <summary>How long the meter doesn't drain after it has reached a new level.</summary>
    const float DrainDelaySeconds = 4;

    float _secondsUntilDrain;

    /// <summary>From 0 to 1.</summary>
    public float Meter { get; private set; }

    public int Multiplier => Math.Min(Levels, StepsOf(Meter) + 1);

    public void Fill(float share)
    {
        var before = StepsOf(Meter);
        Meter = Math.Min(1, Meter + share);
        if (StepsOf(Meter) > before) _secondsUntilDrain = DrainDelaySeconds;
    }

    public void Drain(float seconds)
    {
        _secondsUntilDrain -= seconds;
        if (_secondsUntilDrain <= 0) Meter = Math.Max(0, Meter - LossPerSecond * seconds);
    }

    static int StepsOf(float meter) => (int)(meter * Levels);
}
