using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

// Makes records of the server's answers. A record stays the same object for as long as it is held.
public sealed partial class PlayerLeaderboards
{
    void CreateOrUpdateLeaderboard(LeaderboardResponseData answer)
    {
        if (!_leaderboards.TryGetValue(answer.id, out var leaderboard)) _leaderboards[answer.id] = leaderboard = new() { id = answer.id };
        leaderboard.name = answer.name ?? "";
        leaderboard.description = answer.description ?? "";
        leaderboard.type = GetType(answer.type);
        leaderboard.challengeType = GetLeague(answer.sub_type);
        leaderboard.gameTypes.Clear();
        leaderboard.gameTypes.UnionWith((answer.game_types ?? []).Select(GameType.Find));
        leaderboard.prizes = Read(answer.rewards ?? []);
        leaderboard.totalPrize = leaderboard.prizes.GetTotal();
        leaderboard.isBestScore = answer.best_score;
    }

    static List<PrizeTier> Read(LeaderboardRewardResponseData[] prizes) => [.. prizes.Select((prize, index) =>
        new PrizeTier(
            new() { tickets = prize.ticket, tokens = prize.token }, index == 0 ? 0 : prizes[index - 1].low_place + 1, prize.low_place))];

    async Task<string> CreateOrUpdateParticipationAsync(Leaderboard leaderboard, LeaderboardUserStateResponseData answer)
    {
        var id = CreateParticipationId(leaderboard.id, answer.start_unix_time);
        var participation = Participations.GetValueOrDefault(id) ?? new()
        {
            id = id,
            leaderboard = leaderboard,
            startUnixTime = answer.start_unix_time,
            startTime = DateTimeOffset.FromUnixTimeSeconds(answer.start_unix_time).UtcDateTime,
            finishTime = DateTimeOffset.FromUnixTimeSeconds(answer.end_unix_time).UtcDateTime,
        };
        participation.tryCount = answer.try_count;
        if (participation.state.Value is LeaderboardPeriodState.Prepare or LeaderboardPeriodState.InProgress)
            await UpdatePlacementsAsync(participation, AllRows);
        // The answer may be older than the claim.
        if (participation.state.Value != LeaderboardPeriodState.Claimed)
            participation.state.Value = GetParticipationState(answer.state);
        Participations[id] = participation;
        return id;
    }

    static string CreateParticipationId(string leaderboardId, long startUnixTime) => $"{leaderboardId}_{startUnixTime}";

    void FillRows(LeaderboardPeriod participation, List<LeaderboardPlaceResponseData?> answers)
    {
        var prizes = participation.leaderboard.prizes;
        var rows = new List<Standing>();
        foreach (var (index, answer) in answers.Index())
        {
            if (answer is null) continue;
            var user = new RankedPlayer
            {
                id = answer.prof_id,
                name = answer.name,
                avatarImage = answer.avatar_image,
                place = (uint)index + 1,
                score = answer.score,
                isOwn = answer.prof_id == _session.PlayerId,
            };
            rows.Add(new(user, prizes.GetPrize(index)));
        }

        if (rows.FirstOrDefault(row => row.user.isOwn) is { user.isOwn: true } own)
        {
            participation.ownScore = own.user.score;
            participation.ownPlace.Value = own.user.place;
            participation.ownPrize.Value = own.reward;
        }
        participation.standings.Value = [.. rows];
    }

    // Kinds and states, by their names or numbers on the server

    static LeaderboardType GetType(string? type) => type switch
    {
        "normal" or "0" => LeaderboardType.GAME_SCORE,
        "medal" or "1" => LeaderboardType.MEDALS,
        _ => LeaderboardType.UNKNOWN,
    };

    static ChallengeType GetLeague(string? subType) =>
        subType?.Contains("soft", StringComparison.OrdinalIgnoreCase) == true ? ChallengeType.Gems : ChallengeType.Cash;

    static LeaderboardPeriodState GetParticipationState(string? state) => state switch
    {
        "progress" or "0" => LeaderboardPeriodState.InProgress,
        "ranged" or "1" => LeaderboardPeriodState.Results,
        "claimed" or "2" => LeaderboardPeriodState.Claimed,
        _ => LeaderboardPeriodState.Prepare,
    };
}
