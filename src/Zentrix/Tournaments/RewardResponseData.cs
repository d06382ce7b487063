using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize of the places up to the low place, which counts from 0.</summary>
public sealed record RewardResponseData : ItemResponseData
{
    public uint low_place { get; init; }
    public uint lb_medals_ad { get; init; }
    public uint experience { get; init; }
    public float experience_percent { get; init; }
    public RewardOptionsResponseData[]? options { get; init; }
}

public sealed record RewardOptionsResponseData(double token, uint ticket, uint medal_multiplier, uint experience, uint lb_medals);
