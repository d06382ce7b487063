namespace Velkor.Zentrix.Tournaments;

/// <summary>What can be won. Tickets are the gems.</summary>
public readonly record struct Prize
{
    public uint experience { get; init; }

    /// <summary>Experience as a part of the level.</summary>
    public float experiencePercent { get; init; }

    public uint tickets { get; init; }
    public double tokens { get; init; }
    public uint medals { get; init; }

    /// <summary>The same place's prizes for other entry fees.</summary>
    public PrizeOption[]? options { get; init; }

    /// <summary>The medals with their multiplier.</summary>
    public uint medalsTotal { get; init; }

    /// <summary>There is more in it than experience and medals.</summary>
    public bool HasMoneyOrGems() => tokens > 0 || tickets > 0;
}
