using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// Picks the one period of each kind that the menu shows: the latest of those that the player has a place in, or else of
/// those that are running. It must be about a game that has tournaments on offer.
/// </summary>
public sealed class ActiveLeaderboardsPm : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableMap<string, MultipassTournamentData> CombinedTournaments { get; init; }

        // The results
        public required ObservableValue<LeaderboardParticipationData?> ActiveGameScoreLeaderboard { get; init; }
        public required ObservableValue<LeaderboardParticipationData?> ActiveMedalsLeaderboards { get; init; }

        public required ReadOnlyObservableList<LeaderboardParticipationData> Activities { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
    }

    public ActiveLeaderboardsPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.CombinedTournaments.ObserveCountChanged().Subscribe(_ => PickAll()));
        AddUnsafe(ctx.CombinedTournaments.ObserveReplace().Subscribe(_ => PickAll()));
        AddUnsafe(ctx.Activities.ObserveCountChanged().Subscribe(_ => PickAll()));
        AddUnsafe(ctx.LeaderboardsCtx.LeaderboardsRepositoryUpdated.Subscribe(PickAll));
        PickAll();
    }

    void PickAll()
    {
        _ctx.ActiveGameScoreLeaderboard.Value = Pick(LeaderboardType.GAME_SCORE);
        _ctx.ActiveMedalsLeaderboards.Value = Pick(LeaderboardType.MEDALS);
    }

    LeaderboardParticipationData? Pick(LeaderboardType type) =>
        GetLatest(type, _ctx.Activities)
        ?? GetLatest(type, _ctx.LeaderboardsCtx.LeaderboardParticipations.Values
            .Where(participation => participation.state.Value == LeaderboardParticipationState.InProgress));

    LeaderboardParticipationData? GetLatest(LeaderboardType type, IEnumerable<LeaderboardParticipationData> participations)
    {
        var games = _ctx.CombinedTournaments.Values.Select(tournament => tournament.game.type);
        return participations
            .Where(participation => participation.leaderboard.type == type && participation.leaderboard.gameTypes.Overlaps(games))
            .OrderBy(participation => participation.startUnixTime).LastOrDefault();
    }
}
