using Newtonsoft.Json;

namespace Velkor.Zentrix.Account;

/// <summary>What the server knows about the player.</summary>
public sealed record ProfileGetResponseData
{
    public string? name { get; init; }
    public string? avatar_image { get; init; }
    public string? email { get; init; }

    /// <summary>The e-mail address is confirmed.</summary>
    public bool validated { get; init; }

    [JsonRequired]
    public required GetProfileStatusResponseData status { get; init; }

    [JsonRequired]
    public required ItemResponseData items { get; init; }

    public uint games_count { get; init; }

    /// <summary>So many more games can be broken off today without a loss.</summary>
    public uint free_stops_left { get; init; }

    public string? onboarding_status { get; init; }
    public TournamentPass tournament_pass { get; init; }
    public bool is_payer { get; init; }
    public bool is_cheater { get; init; }
    public double payment_sum { get; init; }
    public double withdraw_sum { get; init; }
    public uint ads_viewed { get; init; }
    public double lifetime_ads_revenue { get; init; }

    [JsonRequired]
    public required Dictionary<string, string> custom_properties { get; init; }

    public ActiveModifierResponseData[]? active_modifiers { get; init; }

    public readonly record struct TournamentPass(string? tournament_id);

    /// <summary>The duration is in seconds, the start in seconds since 1970.</summary>
    public sealed record ActiveModifierResponseData(string? type, uint amount, double duration, long started_at);
}
