/*
 * Receives balances and owned items from JSON; Balance and Avatars stay null when the JSON leaves
 * them out, while the numbers fall back to 0, so a missing count looks the same as a zero one.
 */
using Newtonsoft.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>Balances and items in API responses.</summary>
public record ItemResponseData
{
    public BalanceServerData? Balance { get; init; }
    [JsonProperty("ticket")] public uint Gems { get; init; }
    [JsonProperty("token")] public double Cash { get; init; }
    public uint NoAds { get; init; }

    /// <summary>Avatar IDs.</summary>
    public List<string>? Avatars { get; init; }
}
