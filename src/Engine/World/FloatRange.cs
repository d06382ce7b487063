namespace Velkor.Engine.World;

/// <summary>A range from which a random number is picked each time. A plain number converts to a fixed value.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static FloatRange operator *(FloatRange range, float factor) => new(range.Min * factor, range.Max * factor);

    internal float Pick(Random random) => Min + (Max - Min) * random.NextSingle();
}
