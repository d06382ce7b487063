namespace Velkor.Engine.World;

/// <summary>A number that is drawn anew each time; write a plain number for one that is always the same.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static FloatRange operator *(FloatRange range, float factor) => new(range.Min * factor, range.Max * factor);

    internal float Pick(Random random) => Min + (Max - Min) * random.NextSingle();
}
