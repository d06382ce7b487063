using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>Claims the prize of each period as soon as it is ranked, or of all of them on request.</summary>
public sealed class LeaderboardClaims(
    Session session, PlayerProfile profile, ObservableMap<string, LeaderboardPeriod> participations) : BaseDisposable
{
    const string LEAGUE_MEDAL_REWARD = "league_medal_reward";
    const string LEAGUE_SCORE_REWARD = "league_score_reward";

    readonly HashSet<string> _claimProcesses = [];
    readonly Dictionary<string, Wish> _unanswered = [];

    /// <summary>From now on.</summary>
    public void ClaimWhatComes()
    {
        AddUnsafe(participations.ObserveAdd().Subscribe(added => _ = TryClaimParticipation(added.Value)));
        AddUnsafe(participations.ObserveReplace().Subscribe(replaced => _ = TryClaimParticipation(replaced.NewValue)));
    }

    public async Task ClaimAllAsync()
    {
        foreach (var participation in participations.Values.ToArray()) await TryClaimParticipation(participation);
    }

    async Task TryClaimParticipation(LeaderboardPeriod participation)
    {
        var id = participation.id;
        // A claim whose answer was lost is sent again, whatever the state is by now: the server pays once, and tells the balance.
        if (participation.state.Value != LeaderboardPeriodState.Results && !_unanswered.ContainsKey(id)) return;
        if (!_claimProcesses.Add(id)) return;
        try
        {
            if (!_unanswered.TryGetValue(id, out var key)) _unanswered[id] = key = new();
            var answer = await Keep(session.Server.AskAsync<ClaimLeaderboardRewardResponseData>(
                "leaderboard/claim", new { lb_id = participation.leaderboard.id, start_unix_time = participation.startUnixTime }, key));
            _unanswered.Remove(id);
            await profile.TakeBalanceAsync(answer.balance, GetBalanceChange(participation.leaderboard), key);
            SendAnalytics(participation);
            participation.state.Value = LeaderboardPeriodState.Claimed;
            if (participations.ContainsKey(id)) participations[id] = participation;
        }
        catch (Exception error)
        {
            if (error is ApiResonseException { IsRefusal: true }) _unanswered.Remove(id);
            Debug.LogError($"An error occurred while trying to claim leaderboard participation with id:\"{id}\" {error}");
        }
        _claimProcesses.Remove(id);
    }

    void SendAnalytics(LeaderboardPeriod participation)
    {
        var leaderboard = participation.leaderboard;
        session.Analytics.LeaderboardEnd(
            leaderboard.id, participation.startTime, participation.finishTime,
            leaderboard.gameTypes.FirstOrDefault(GameType.None).ToString(), NameOf(leaderboard.type), leaderboard.isBestScore,
            participation.ownPlace.Value, participation.ownPrize.Value.tokens, participation.tryCount);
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
