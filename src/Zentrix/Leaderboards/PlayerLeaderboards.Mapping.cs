using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

// Maps server responses to models. Models are updated in place, so references to them stay valid.
public sealed partial class PlayerLeaderboards
{
    void CreateOrUpdateLeaderboard(LeaderboardResponseData response)
    {
        if (!_leaderboards.TryGetValue(response.Id, out var leaderboard)) _leaderboards[response.Id] = leaderboard = new() { Id = response.Id };
        leaderboard.Name = response.Name ?? "";
        leaderboard.Description = response.Description ?? "";
        leaderboard.Type = GetType(response.Type);
        leaderboard.PrizeCurrency = ReadCurrency(response.SubType);
        leaderboard.GameTypes.Clear();
        leaderboard.GameTypes.UnionWith((response.GameTypes ?? []).Select(GameType.Find));
        leaderboard.Prizes = Read(response.Rewards ?? []);
        leaderboard.TotalPrize = leaderboard.Prizes.GetTotal();
        leaderboard.IsBestScore = response.BestScore;
    }

    static List<PrizeTier> Read(LeaderboardRewardResponseData[] prizes) => [.. prizes.Select((prize, index) =>
        new PrizeTier(
            new() { Gems = prize.Gems, Cash = prize.Cash }, index == 0 ? 0 : prizes[index - 1].LowPlace + 1, prize.LowPlace))];

    async Task<LeaderboardPeriod> ReadPeriodAsync(Leaderboard leaderboard, LeaderboardUserStateResponseData response)
    {
        var id = CreatePeriodId(leaderboard.Id, response.StartUnixTime);
        var period = Periods.GetValueOrDefault(id) ?? new()
        {
            Id = id,
            Leaderboard = leaderboard,
            StartUnixTime = response.StartUnixTime,
            StartTime = DateTimeOffset.FromUnixTimeSeconds(response.StartUnixTime).UtcDateTime,
            FinishTime = DateTimeOffset.FromUnixTimeSeconds(response.EndUnixTime).UtcDateTime,
        };
        period.TryCount = response.TryCount;
        var state = GetPeriodState(response.State);
        // If the period had already ended, the computer's clock was ahead: reopen the period.
        if (state == LeaderboardPeriodState.InProgress)
            period.State.Value = state;
        if (period.State.Value is LeaderboardPeriodState.Prepare or LeaderboardPeriodState.InProgress)
            await UpdateStandingsAsync(period, AllRows);
        // The response may be older than the claim.
        if (period.State.Value != LeaderboardPeriodState.Claimed)
            period.State.Value = state;
        return period;
    }

    static string CreatePeriodId(string leaderboardId, long startUnixTime) => $"{leaderboardId}_{startUnixTime}";

    void FillRows(LeaderboardPeriod period, List<LeaderboardPlaceResponseData?> responses)
    {
        var prizes = period.Leaderboard.Prizes;
        var rows = new List<Standing>();
        foreach (var (index, response) in responses.Index())
        {
            if (response is null) continue;
            var player = new RankedPlayer
            {
                Id = response.ProfId,
                Name = response.Name,
                AvatarImage = response.AvatarImage,
                Place = (uint)index + 1,
                Score = response.Score,
                IsOwn = response.ProfId == _session.PlayerId,
            };
            rows.Add(new(player, prizes.GetPrize(index)));
        }

        if (rows.FirstOrDefault(row => row.Player.IsOwn) is { Player.IsOwn: true } own)
        {
            period.OwnScore = own.Player.Score;
            period.OwnPlace.Value = own.Player.Place;
            period.OwnPrize.Value = own.Prize;
        }
        period.Standings.Value = [.. rows];
    }

    // Types and states, which the server sends as names or numbers

    static LeaderboardType GetType(string? type) => type switch
    {
        "normal" or "0" => LeaderboardType.GameScore,
        "medal" or "1" => LeaderboardType.Medals,
        _ => LeaderboardType.Unknown,
    };

    static PrizeCurrency ReadCurrency(string? subType) =>
        subType?.Contains("soft", StringComparison.OrdinalIgnoreCase) == true ? PrizeCurrency.Gems : PrizeCurrency.Cash;

    static LeaderboardPeriodState GetPeriodState(string? state) => state switch
    {
        "progress" or "0" => LeaderboardPeriodState.InProgress,
        "ranged" or "1" => LeaderboardPeriodState.Results,
        "claimed" or "2" => LeaderboardPeriodState.Claimed,
        _ => LeaderboardPeriodState.Prepare,
    };
}
