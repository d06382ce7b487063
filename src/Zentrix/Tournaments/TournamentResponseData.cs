using Newtonsoft.Json;

namespace Velkor.Zentrix.Tournaments;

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
