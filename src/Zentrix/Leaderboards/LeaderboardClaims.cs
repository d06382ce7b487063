using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>Claims the prize of each period as soon as it is ranked, or of all of them on request.</summary>
public sealed class LeaderboardClaims(
    Session session, PlayerProfile profile, ObservableMap<string, LeaderboardPeriod> participations) : BaseDisposable
{
    const string LEAGUE_MEDAL_REWARD = "league_medal_reward";
    const string LEAGUE_SCORE_REWARD = "league_score_reward";

    readonly HashSet<string> _underWay = [];

    /// <summary>From now on.</summary>
    public void ClaimWhatComes()
    {
        AddUnsafe(participations.ObserveAdd().Subscribe(added => _ = ClaimAsync(added.Value)));
        AddUnsafe(participations.ObserveReplace().Subscribe(replaced => _ = ClaimAsync(replaced.NewValue)));
    }

    public async Task ClaimAllAsync()
    {
        foreach (var period in participations.Values.ToArray()) await ClaimAsync(period);
    }

    async Task ClaimAsync(LeaderboardPeriod period)
    {
        if (period.state.Value != LeaderboardPeriodState.Results || !_underWay.Add(period.id)) return;
        var answer = await Keep(profile.ClaimPrizeAsync<object>(
            "leaderboard/claim", new { lb_id = period.leaderboard.id, start_unix_time = period.startUnixTime }, GetBalanceChange(period.leaderboard)));
        _underWay.Remove(period.id);
        // The next list says what has become of it.
        if (answer is null) return;
        SendAnalytics(period);
        period.state.Value = LeaderboardPeriodState.Claimed;
        if (participations.ContainsKey(period.id)) participations[period.id] = period;
    }

    void SendAnalytics(LeaderboardPeriod period)
    {
        var leaderboard = period.leaderboard;
        session.Analytics.LeaderboardEnd(
            leaderboard.id, period.startTime, period.finishTime,
            leaderboard.gameTypes.FirstOrDefault(GameType.None).ToString(), NameOf(leaderboard.type), leaderboard.isBestScore,
            period.ownPlace.Value, period.ownPrize.Value.tokens, period.tryCount);
    }

    static BalanceChange GetBalanceChange(Leaderboard leaderboard) => new()
    {
        Source = leaderboard.type switch
        {
            LeaderboardType.GAME_SCORE => LEAGUE_SCORE_REWARD,
            LeaderboardType.MEDALS => LEAGUE_MEDAL_REWARD,
            _ => NameOf(leaderboard.type),
        },
        LeaderboardId = leaderboard.id,
    };

    static string NameOf(LeaderboardType type) => type.ToString().ToLowerInvariant();
}
