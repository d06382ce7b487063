using Velkor.Zentrix.Leaderboards.Api;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>All of the leaderboards: first what the server has, then their prizes, and the ones that the menu shows.</summary>
public sealed class LeaderboardsEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ServerConnection server { get; init; }
        public required IBalancePM BalancePM { get; init; }
        public required ReadOnlyObservableMap<string, MultipassTournamentData> combinedTournaments { get; init; }
        public required ReadOnlyObservableList<LeaderboardParticipationData> leaderboardActivities { get; init; }
        public required ObservableValue<LeaderboardParticipationData?> activeGameScoreLeaderboard { get; init; }
        public required ObservableValue<LeaderboardParticipationData?> activeMedalsLeaderboard { get; init; }
        public required ReactiveTrigger repositoryInitialized { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public LeaderboardsEntity(Ctx ctx)
    {
        _ctx = ctx;
        ctx.LeaderboardsCtx.APIClient = new LeaderboardsApiClient(ctx.server);
        AddUnsafe(new LeaderboardsPm(new()
        {
            InitializedTrigger = Next(OnLeaderboardsPmInitialized),
            LeaderboardsCtx = ctx.LeaderboardsCtx,
            NavigationCtx = ctx.NavigationCtx,
        }));
    }

    void OnLeaderboardsPmInitialized() => AddUnsafe(new LeaderboardsClaimPm(new()
    {
        BalancePM = _ctx.BalancePM,
        InitializedTrigger = Next(OnClaimPmInitialized),
        Analytics = _ctx.analytics,
        LeaderboardsCtx = _ctx.LeaderboardsCtx,
    }));

    void OnClaimPmInitialized()
    {
        AddUnsafe(new ActiveLeaderboardsPm(new()
        {
            CombinedTournaments = _ctx.combinedTournaments,
            ActiveGameScoreLeaderboard = _ctx.activeGameScoreLeaderboard,
            ActiveMedalsLeaderboards = _ctx.activeMedalsLeaderboard,
            Activities = _ctx.leaderboardActivities,
            LeaderboardsCtx = _ctx.LeaderboardsCtx,
        }));
        _ctx.repositoryInitialized.Notify();
    }

    ReactiveTrigger Next(Action stage)
    {
        var initialized = AddUnsafe(new ReactiveTrigger());
        AddUnsafe(initialized.SubscribeOneShot(stage));
        return initialized;
    }
}
