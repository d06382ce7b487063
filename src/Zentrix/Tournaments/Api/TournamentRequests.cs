using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Tournaments.Api;

// What MultipassTournamentsApiClient sends; the members are named as the server reads them.

sealed class MultipassTournamentRequestData : BaseAuthorizedRequestData
{
    public string? tournament_id { get; init; }
    public string[]? tournament_ids { get; init; }
}

sealed class TournamentParticipationRequestData(string participation_id) : BaseAuthorizedRequestData
{
    public string participation_id { get; } = participation_id;
}

sealed class GameStartRequestData : BaseAuthorizedRequestData
{
    public required string tournament_id { get; init; }

    /// <summary>Never set: each game gets a participation of its own.</summary>
    public string? participation_id { get; init; }

    public required bool ad_payment { get; init; }

    /// <summary>Never set: the option names the price.</summary>
    public double start_price { get; init; }

    public required StartOption start_option { get; init; }
}

sealed record StartOption(double token, uint ticket);

sealed class GameResultRequestData(string tournament_id, uint score) : BaseAuthorizedRequestData
{
    public string tournament_id { get; } = tournament_id;
    public uint score { get; } = score;
}

sealed class MultipassTournamentParticipationClaimRewardRequestData : BaseAuthorizedRequestData
{
    public string? participation_id { get; init; }
    public string[]? participation_ids { get; init; }
}
