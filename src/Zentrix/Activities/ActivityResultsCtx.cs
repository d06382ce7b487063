namespace Velkor.Zentrix.Activities;

/// <summary>What the activities and the screens of their results tell each other; one record, shared by all.</summary>
public sealed class ActivityResultsCtx : IDisposable
{
    /// <summary>All that is over, in the order in which it became known.</summary>
    public required ObservableList<ActivityData> HistoryActivities { get; init; }

    /// <summary>The player looks at the result with this id.</summary>
    public required IReadOnlyReactiveEvent<string> ShowActivityDetailsEvent { get; init; }

    /// <summary>Asks for the results that the player hasn't seen yet.</summary>
    public required IReadOnlyReactiveTrigger TryToShowActivitiesResult { get; init; }

    /// <summary>The player has seen them all.</summary>
    public required ReactiveTrigger ActivitiesResultsShown { get; init; }

    /// <summary>Opens the screen with the tournaments decided since the player last looked.</summary>
    public ObservableCommand<IEnumerable<ActivityData>> ShowActivitiesResultScreenCommand { get; } = new();

    /// <summary>True while that screen is open.</summary>
    public ObservableValue<bool> ActivitiesResultScreenActive { get; } = new();

    /// <summary>The player has read it.</summary>
    public ReactiveTrigger TournamentResultsShown { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
