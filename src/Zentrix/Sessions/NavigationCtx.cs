namespace Velkor.Zentrix.Sessions;

/// <summary>What many screens need to lead the player elsewhere; one record, shared by all.</summary>
public sealed class NavigationCtx : IDisposable
{
    /// <summary>Takes all presses away until what it returns is disposed.</summary>
    public required Func<IDisposable> BlockInput { get; init; }

    /// <summary>A call has failed; the action runs when the player wants to try again.</summary>
    public required ReactiveEvent<Action> ShowInternalErrorScreenEvent { get; init; }

    /// <summary>Leads to a page of the main menu.</summary>
    public ObservableCommand<uint> ShowMainMenuTabByIndex { get; } = new();

    /// <summary>Takes an open tournament result away, because the player goes elsewhere.</summary>
    public ObservableCommand CloseTournamentsResults { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
