using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>Tournaments, and the games played in them.</summary>
public sealed class TournamentChannels : IDisposable
{
    public ObservableCommand<TournamentInfoData> startNewTournamentParticipationCommand { get; } = new();
    public ObservableCommand<MultipassTournamentParticipationData> showTournamentParticipationResultScreenCommand { get; } = new();

    // What keeps a game from being played, or from counting; an action runs when the player wants to try again
    public ObservableCommand<ShowNoMoneyScreenCtx> showNoMoneyScreenCommand { get; } = new();

    // The server's list
    public ReactiveTrigger tournamentsRepositoryUpdated { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
