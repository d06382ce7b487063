using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>Things of value, as the server lists them: what a player has, wins or pays.</summary>
public record ItemResponseData
{
    public BalanceServerData? balance { get; init; }
    public uint ticket { get; init; }
    public double token { get; init; }
    public uint no_ads { get; init; }

    /// <summary>Avatar ids.</summary>
    public List<string>? avatars { get; init; }
}
