using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities.History;

/// <summary>The player's latest results, the newest first, as they stand when the screen opens.</summary>
public sealed class LastActivitiesScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<LastActivityScreenView> viewPrefab { get; init; }
        public required ObservableValue<bool> notificationsDisabled { get; init; }
        public required ReactiveEvent<PromptRequestData> tryPromptUserForPushNotifications { get; init; }
        public required ReadOnlyObservableList<ActivityData> historyActivities { get; init; }
        public required ObservableCommand closeNotificationsScreenCommand { get; init; }
        public required ObservableCommand<MultipassTournamentParticipationData> showTournamentResultScreen { get; init; }
        public required ObservableCommand<LeaderboardParticipationData> showLeaderboardScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public LastActivitiesScreenEntity(Ctx ctx)
    {
        AddUnsafe(ctx.closeNotificationsScreenCommand.Subscribe(Dispose));
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.viewPrefab));
        foreach (var activity in ctx.historyActivities.OrderByDescending(activity => activity.finishDateTime))
            view.ActivityElementsRoot.Instantiate(view.ActivityElementViewTemplate).SetCtx(activity, Details(activity));
        view.SetCtx(new()
        {
            NotificationsDisabled = ctx.notificationsDisabled,
            TryPromptUserForPushNotifications = ctx.tryPromptUserForPushNotifications,
            CloseScreenCommand = ctx.closeNotificationsScreenCommand,
        });

        Action? Details(ActivityData activity) => activity switch
        {
            TournamentActivityData tournament => () => ctx.showTournamentResultScreen.Execute(tournament.source),
            LeaderboardActivityData leaderboard => () => ctx.showLeaderboardScreen.Execute(leaderboard.source),
            _ => null,
        };
    }
}
