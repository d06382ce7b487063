using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells once how a game has ended, and which room it is in as soon as that is known here: before the end of that room is told.</summary>
sealed class GameReports : BaseDisposable
{
    const string UnreportedGamesSave = "UNREPORTED_GAMES_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly TournamentStore _store;
    readonly ReactiveTrigger _gameFinished = new();

    public GameReports(Session session, PlayerProfile profile, TournamentStore store)
    {
        (_session, _profile, _store) = (session, profile, store);
        Own(store.Updated.Subscribe(ReportRooms));
    }

    /// <summary>A game has its score, whatever becomes of that; one whose time ran out in a pause tells it after the next start.</summary>
    public IReadOnlyReactiveTrigger GameFinished => _gameFinished;

    UnsettledGame[] Unreported
    {
        get => _session.LocalStorage.Load<UnsettledGame[]>(UnreportedGamesSave, []);
        set => _session.LocalStorage.Save(UnreportedGamesSave, value);
    }

    public void ReportEnd(Tournament tournament, string startOption, string passId, uint score)
    {
        _session.Analytics.GameEnd(tournament, startOption, passId, score, _profile.Division.PoolSize());
        _gameFinished.Notify();
    }

    /// <summary>The server has placed the game in a room, which may not be known here yet.</summary>
    public void ReportLater(UnsettledGame game) => Unreported = [.. Unreported, game];

    /// <summary>False when its room isn't known here yet.</summary>
    public bool TryReport(UnsettledGame game)
    {
        if (!_store.Participations.TryGetValue(game.PassId ?? "", out var room)) return false;
        if (game.StartOption is { } startOption) ReportEnd(room.Tournament, startOption, room.Id, room.OwnBestScore);
        _session.Analytics.RoomStart(room, room.MatchmakingDivision.PoolSize());
        return true;
    }

    void ReportRooms()
    {
        var left = Unreported.Where(game => !TryReport(game)).ToArray();
        if (left.Length < Unreported.Length) Unreported = left;
    }
}
