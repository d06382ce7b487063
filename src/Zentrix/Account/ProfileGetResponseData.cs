using Newtonsoft.Json;

namespace Velkor.Zentrix.Account;

/// <summary>The player's profile on the server.</summary>
public sealed record ProfileGetResponseData
{
    public string? Name { get; init; }
    public string? AvatarImage { get; init; }
    public string? Email { get; init; }

    /// <summary>The email address is confirmed.</summary>
    public bool Validated { get; init; }

    [JsonRequired]
    public required GetProfileStatusResponseData Status { get; init; }

    [JsonRequired]
    public required ItemResponseData Items { get; init; }

    public uint GamesCount { get; init; }

    /// <summary>How many more games the player can abandon today for a refund.</summary>
    public uint FreeStopsLeft { get; init; }

    public string? OnboardingStatus { get; init; }
    [JsonProperty("tournament_pass")] public TournamentPass OpenPass { get; init; }
    public bool IsPayer { get; init; }
    public bool IsCheater { get; init; }
    public double PaymentSum { get; init; }
    public double WithdrawSum { get; init; }
    public uint AdsViewed { get; init; }
    public double LifetimeAdsRevenue { get; init; }

    [JsonRequired]
    public required Dictionary<string, string> CustomProperties { get; init; }

    public ActiveModifierResponseData[]? ActiveModifiers { get; init; }

    public readonly record struct TournamentPass(string? TournamentId);

    /// <summary>The duration is in seconds, the start in seconds since 1970.</summary>
    public sealed record ActiveModifierResponseData(string? Type, uint Amount, double Duration, long StartedAt);
}
