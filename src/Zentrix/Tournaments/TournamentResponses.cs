using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

// What the server tells about games and tournaments. All times are in seconds since 1970.

public sealed record GameResponseData(string id, string? name, string? game_type, JRaw? gameplay);

public sealed record TournamentResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    public string? name { get; init; }
    public string? system_name { get; init; }

    [JsonRequired]
    public required string game_id { get; init; }

    public bool enabled { get; init; }
    public uint order_index { get; init; }
    public uint unlock_level { get; init; }

    [JsonRequired]
    public required TournamentEntryCostResponseData start_price { get; init; }

    public RewardResponseData[]? rewards { get; init; }
    public uint room_size { get; init; }
    public uint max_participant_passes { get; init; }
    public long ad_start_available_at { get; init; }
}

public sealed record TournamentEntryCostResponseData : ItemResponseData
{
    public bool ad_allowed { get; init; }
    public uint ad_count { get; init; }
    public TournamentEntryCostOptionsResponseData[]? options { get; init; }
}

public sealed record TournamentEntryCostOptionsResponseData(double token, uint ticket, uint medal_multiplier);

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

public sealed record GameStartResponseData(string tournament_pass_id, long ad_start_available_at, BalanceServerData? balance);

/// <summary>What became of a game without a score: given back, or counted with 0 points.</summary>
public readonly record struct GameStopResponseData(string? tournament_id, bool given_back);

public sealed record ClaimResponseData(BalanceServerData? balance);

public sealed record ClaimAllResponseData(BalanceServerData? balance)
{
    /// <summary>What this call has claimed.</summary>
    public List<string> ids { get; init; } = [];
}
