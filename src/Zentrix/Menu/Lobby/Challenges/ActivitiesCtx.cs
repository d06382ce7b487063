using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu.Lobby.Challenges;

/// <summary>What the challenges in the lobby need; one record, shared by all.</summary>
public sealed class ActivitiesCtx
{
    /// <summary>The game whose tournaments are shown, or none.</summary>
    public ObservableValue<GameType> ActiveGameType { get; } = new(GameType.None);

    /// <summary>Keeps the place that the player saw last, on this device.</summary>
    public required IKeyValueStorage PrefsKeyValueStorage { get; init; }
    public required ReadOnlyObservableList<TournamentInfoData> AllTournaments { get; init; }
    public required ObservableCommand<TournamentInfoData> PlayInTournamentCommand { get; init; }
    public required Session Session { get; init; }
    public required LeaderboardsCtx LeaderboardsCtx { get; init; }
}
