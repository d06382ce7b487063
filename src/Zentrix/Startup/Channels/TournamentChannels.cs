using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>Tournaments, and the games played in them.</summary>
public sealed class TournamentChannels : IDisposable
{
    public ObservableCommand<TournamentInfoData> startNewTournamentParticipationCommand { get; } = new();
    public ReactiveTrigger gameFinishTrigger { get; } = new();
    public ReactiveEvent<TournamentInfoData, uint> tournamentGameCompleteWithScoreEvent { get; } = new();
    public ReactiveEvent<GameData, uint> tournamentGameCompleteWithMedalsRewardEvent { get; } = new();
    public ObservableCommand<MultipassTournamentParticipationData> showTournamentParticipationResultScreenCommand { get; } = new();
    public ObservableCommand tryClaimAllParticipations { get; } = new();

    // What keeps a game from being played, or from counting; an action runs when the player wants to try again
    public ObservableCommand<ShowNoMoneyScreenCtx> showNoMoneyScreenCommand { get; } = new();
    public ReactiveEvent<Action> showGameNotConnectionScreenEvent { get; } = new();
    public ReactiveTrigger showGameRefusedScreen { get; } = new();

    // The server's list
    public ReactiveTrigger updateTournaments { get; } = new();
    public ReactiveTrigger tournamentsRepositoryUpdated { get; } = new();
    public ObservableCommand<CreateOrUpdateMultipassTournamentOperation.ObservableOperation> createOrUpdateTournamentCommand { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
