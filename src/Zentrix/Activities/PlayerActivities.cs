using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities;

/// <summary>What the player takes or took part in, and which results are news to them.</summary>
public sealed class PlayerActivities(
    ReadOnlyObservableList<MultipassTournamentParticipationData> running, ReadOnlyObservableList<ActivityData> finished,
    MenuChainChannels menu, ScreenChannels screens) : BaseDisposable
{
    /// <summary>The rooms that are being played, or decided and not looked at yet.</summary>
    public ReadOnlyObservableList<MultipassTournamentParticipationData> Running => running;

    /// <summary>Tournaments and leaderboards that are over, in the order in which that became known.</summary>
    public ReadOnlyObservableList<ActivityData> Finished => finished;

    /// <summary>Shows the results that are news; ends when the player has seen them, or has gone on to something else.</summary>
    public Task ShowResultsAsync()
    {
        var shown = new TaskCompletionSource();
        AddUnsafe(menu.activitiesResultsShown.SubscribeOneShot(() => shown.TrySetResult()));
        menu.tryToShowActivitiesResult.Notify();
        return shown.Task;
    }

    /// <summary>Opens the list of the latest results.</summary>
    public void ShowHistory() => screens.showNotificationsScreenCommand.Execute();
}
