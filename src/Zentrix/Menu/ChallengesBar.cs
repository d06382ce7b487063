using Velkor.Engine.Input;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>The running challenges that a game counts for, the ones about money first.</summary>
sealed class ChallengesBar : Component
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly GameType _game;
    readonly Node _cards = Row().Gap(Spacing.Medium).Pad((Spacing.Side, 0)).Named("Challenges");

    public ChallengesBar(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, GameType game)
    {
        (_session, _tournaments, _leaderboards, _game) = (session, tournaments, leaderboards, game);
        Scroll(_cards, DragAxis.Horizontal).Height(ChallengeCard.Height + Spacing.Medium).Node.Add(this);
        Node.Own(leaderboards.Updated.Subscribe(Update));
        Update();
    }

    void Update()
    {
        var challenges = _leaderboards.Periods.Values
            .Where(challenge => challenge.State.Value == LeaderboardPeriodState.InProgress)
            .Where(challenge => challenge.Leaderboard.GameTypes.Contains(_game))
            .OrderBy(challenge => challenge.Leaderboard.ChallengeType)
            .ThenBy(challenge => challenge.Leaderboard.TotalPrize.Cash + challenge.Leaderboard.TotalPrize.Gems)
            .ToList();
        Refill(_cards, challenges, challenge => new ChallengeCard(_session, _tournaments, _leaderboards, _game, challenge));
        Node.Active = challenges.Count > 0;
    }
}
