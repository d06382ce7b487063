namespace Velkor.Zentrix.Tournaments.Activities;

/// <summary>What the activities and the screens of their results tell each other; one record, shared by all.</summary>
public sealed class ActivityResultsCtx : IDisposable
{
    /// <summary>Opens the screen with the tournaments decided since the player last looked.</summary>
    public ObservableCommand<IEnumerable<ActivityData>> ShowActivitiesResultScreenCommand { get; } = new();

    /// <summary>True while that screen is open.</summary>
    public ObservableValue<bool> ActivitiesResultScreenActive { get; } = new();

    /// <summary>The player has read it.</summary>
    public ReactiveTrigger TournamentResultsShown { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
