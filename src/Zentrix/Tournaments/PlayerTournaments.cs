using Velkor.Zentrix.Games;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>All that the player does in tournaments: what is on offer, the way into a game and out of it, rooms and their prizes.</summary>
public sealed class PlayerTournaments(AllTournamentsCtx all, ObservableList<GameData> games, TournamentChannels channels) : BaseDisposable
{
    /// <summary>The server's catalogue.</summary>
    public ReadOnlyObservableList<GameData> Games => games;

    /// <summary>Those on offer to this player, by id.</summary>
    public ReadOnlyObservableMap<string, MultipassTournamentData> Offered => all.CombinedTournaments;

    /// <summary>The ways into them.</summary>
    public ReadOnlyObservableList<TournamentInfoData> Entries => all.AllTournaments;

    /// <summary>Comes after each change of what is on offer.</summary>
    public ReadOnlyObservableCommand EntriesChanged => all.RefreshTournamentsUiListCommand;

    /// <summary>The player's part in each room, by id.</summary>
    public ReadOnlyObservableMap<string, MultipassTournamentParticipationData> Participations => all.TournamentsParticipations;

    /// <summary>Comes after each answer of the server about tournaments or rooms.</summary>
    public IReadOnlyReactiveTrigger Updated => channels.tournamentsRepositoryUpdated;

    /// <summary>A game's score has got its place in a room.</summary>
    public IReadOnlyReactiveEvent<TournamentInfoData, uint> ScorePlaced => channels.tournamentGameCompleteWithScoreEvent;

    /// <summary>The entry that the player last wanted to play.</summary>
    public TournamentInfoData? LastEntry { get; private set; }

    /// <summary>Leads through one game, from the entry to its result; ends when the player is back in the menu.</summary>
    /// <param name="entry">What the player chose.</param>
    /// <param name="source">Where they found it, for analytics.</param>
    public Task PlayAsync(TournamentInfoData entry, string? source = null)
    {
        LastEntry = entry;
        entry.ContextSource = source ?? entry.ContextSource;
        channels.startNewTournamentParticipationCommand.Execute(entry);
        return Task.CompletedTask;
    }

    public void ShowResult(MultipassTournamentParticipationData participation) =>
        channels.showTournamentParticipationResultScreenCommand.Execute(participation);

    /// <summary>Claims the prizes of all rooms that are ranked.</summary>
    public Task ClaimAllAsync()
    {
        channels.tryClaimAllParticipations.Execute();
        return Task.CompletedTask;
    }
}
