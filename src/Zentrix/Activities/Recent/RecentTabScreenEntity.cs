using Velkor.Framework.Localization;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities.Recent;

/// <summary>Keeps the list of the player's games up to date. Players may hide the finished ones, and that is remembered.</summary>
public sealed class RecentTabScreenEntity : BaseDisposable
{
    const string SHOW_HISTORY_TOURNAMENTS = "SHOW_HISTORY_TOURNAMENTS";

    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required RecentTabScreenView View { get; init; }

        /// <summary>False while a game runs; what happened meanwhile shows when it turns true.</summary>
        public required ReadOnlyObservableValue<bool> ApplicationScreensDisplayState { get; init; }
        public required ReadOnlyObservableList<MultipassTournamentParticipationData> TournamentActivities { get; init; }
        public required ReadOnlyObservableList<ActivityData> HistoryActivities { get; init; }
        public required IReadOnlyReactiveTrigger TournamentsRepositoryUpdated { get; init; }
        public required ObservableCommand<MultipassTournamentParticipationData> ShowParticipationResultScreenCommand { get; init; }
        public required ObservableCommand<LeaderboardParticipationData> ShowLeaderboardScreenCommand { get; init; }

        /// <summary>Kept on the server.</summary>
        public required IKeyValueStorage KeyValueStorage { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
    }

    public RecentTabScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        ctx.View.SetCtx(new()
        {
            ShowParticipationResultScreenCommand = ctx.ShowParticipationResultScreenCommand,
            ShowLeaderboardScreenCommand = ctx.ShowLeaderboardScreenCommand,
        });
        var hideHistory = ctx.View.HideHistoryTournamentsSwitch;
        hideHistory.IsOn = !ctx.KeyValueStorage.Load(SHOW_HISTORY_TOURNAMENTS, false);
        hideHistory.Changed += isHidden =>
        {
            ctx.KeyValueStorage.Save(SHOW_HISTORY_TOURNAMENTS, !isHidden);
            UpdateRows();
        };

        AddUnsafe(ctx.TournamentsRepositoryUpdated.Subscribe(UpdateRows));
        AddUnsafe(ctx.LeaderboardsCtx.LeaderboardsRepositoryUpdated.Subscribe(UpdateRows));
        AddUnsafe(ctx.TournamentActivities.ObserveCountChanged().Subscribe(_ => UpdateRows()));
        AddUnsafe(ctx.HistoryActivities.ObserveCountChanged().Subscribe(_ => UpdateRows()));
        AddUnsafe(new LocalizationChange(UpdateRows));
        AddUnsafe(ctx.ApplicationScreensDisplayState.Subscribe(_ => UpdateRows()));
    }

    void UpdateRows()
    {
        if (!_ctx.ApplicationScreensDisplayState.Value) return;
        _ctx.View.Show(
            [.. _ctx.TournamentActivities.OrderBy(room => room.state.Value).ThenByDescending(room => room.roomCreateDateTime)],
            _ctx.View.HideHistoryTournamentsSwitch.IsOn ? [] : History());
    }

    /// <summary>The newest first.</summary>
    List<object> History() => [.. _ctx.HistoryActivities.OrderByDescending(activity => activity.startDateTime).Select(SourceOf).OfType<object>()];

    static object? SourceOf(ActivityData activity) => activity switch
    {
        TournamentActivityData tournament => tournament.source,
        LeaderboardActivityData challenge => challenge.source,
        _ => null,
    };
}
