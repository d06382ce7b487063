using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>The ways to the menu's screens.</summary>
public sealed class ScreenChannels : IDisposable
{
    public ReactiveTrigger showWaitingScreen { get; } = new();
    public ReactiveTrigger hideWaitingScreen { get; } = new();

    public ObservableCommand<GameType> showMainMenuGameTournamentsCommand { get; } = new();
    public ObservableCommand backMainMenuToLobbyCommand { get; } = new();

    /// <summary>The player looks at the result with this id.</summary>
    public ReactiveEvent<string> showActivityDetailsEvent { get; } = new();

    public ObservableCommand tournamentResultsCloseCommand { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
