namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>All that is known about tournaments, for the features and screens that need it; one record, shared by all.</summary>
public sealed class AllTournamentsCtx : IDisposable
{
    /// <summary>Those on offer to this player, by id.</summary>
    public ObservableMap<string, MultipassTournamentData> CombinedTournaments { get; } = new();

    /// <summary>The ways into the tournaments on offer.</summary>
    public ObservableList<TournamentInfoData> AllTournaments { get; } = [];

    /// <summary>Those on offer, and those that the player once took part in.</summary>
    public ObservableMap<string, MultipassTournamentData> Tournaments { get; } = new();

    public ObservableMap<string, MultipassTournamentParticipationData> TournamentsParticipations { get; } = new();

    /// <summary>Those that the onboarding plays out by itself.</summary>
    public ObservableMap<string, MultipassTournamentParticipationData> FakeParticipations { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
