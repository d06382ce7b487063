using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Core.Data;

/// <summary>What many screens need to lead the player elsewhere; one record, shared by all.</summary>
public sealed class NavigationCtx
{
    public required IInputBlockerService InputBlockerService { get; init; }

    /// <summary>Takes an open tournament result away, because the player goes elsewhere.</summary>
    public ObservableCommand CloseTournamentsResults { get; } = new();
}
