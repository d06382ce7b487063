using Velkor.Framework.Utilities;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>Claims the prize of each period as soon as it is ranked, or of all of them on request.</summary>
public sealed class LeaderboardClaims(
    Session session, PlayerProfile profile, ObservableMap<string, LeaderboardPeriod> periods) : BaseDisposable
{
    const string LeagueMedalReward = "league_medal_reward";
    const string LeagueScoreReward = "league_score_reward";

    readonly HashSet<string> _pending = [];

    public void StartAutoClaim() => Own(periods.ObserveSet().Subscribe(period => _ = ClaimAsync(period)));

    public async Task ClaimAllAsync()
    {
        foreach (var period in periods.Values.ToArray()) await ClaimAsync(period);
    }

    async Task ClaimAsync(LeaderboardPeriod period)
    {
        if (period.State.Value != LeaderboardPeriodState.Results || !_pending.Add(period.Id)) return;
        var response = await WhileAlive(profile.ClaimPrizeAsync<PrizeResponseData>(
            "leaderboard/claim", new { lb_id = period.Leaderboard.Id, start_unix_time = period.StartUnixTime }, GetBalanceChange(period.Leaderboard)));
        _pending.Remove(period.Id);
        // Refused: the next update loads the actual state.
        if (response is null) return;
        SendAnalytics(period);
        period.State.Value = LeaderboardPeriodState.Claimed;
        if (periods.ContainsKey(period.Id)) periods[period.Id] = period;
    }

    void SendAnalytics(LeaderboardPeriod period)
    {
        var leaderboard = period.Leaderboard;
        session.Analytics.LeaderboardEnd(
            leaderboard.Id, period.StartTime, period.FinishTime,
            leaderboard.GameTypes.FirstOrDefault(GameType.None).ToString(), leaderboard.Type.ToSnakeCase(), leaderboard.IsBestScore,
            period.OwnPlace.Value, period.OwnPrize.Value.Cash, period.TryCount);
    }

    static BalanceChange GetBalanceChange(Leaderboard leaderboard) => new()
    {
        Source = leaderboard.Type switch
        {
            LeaderboardType.GameScore => LeagueScoreReward,
            LeaderboardType.Medals => LeagueMedalReward,
            _ => leaderboard.Type.ToSnakeCase(),
        },
        LeaderboardId = leaderboard.Id,
    };
}
