namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>
/// Rewards drops in a row that clear lines. The series and its multiplier grow from the first clear on, but the multiplier applies only in
/// combo mode, which also survives some drops without a clear.
/// </summary>
public sealed class Combo(uint activationSeries, uint shutdownSeries, uint step)
{
    public bool IsActive { get; private set; }

    public uint Series { get; private set; }

    public uint FailedStreak { get; private set; }

    public float Multiplier { get; private set; }

    public void Succeed()
    {
        Series++;
        FailedStreak = 0;
        Multiplier = Series * step;
        if (Series >= activationSeries) IsActive = true;
    }

    public void Fail()
    {
        if (IsActive && ++FailedStreak < shutdownSeries) return;
        Reset();
    }

    public void Reset() => (IsActive, Series, FailedStreak, Multiplier) = (false, 0, 0, 0);
}
