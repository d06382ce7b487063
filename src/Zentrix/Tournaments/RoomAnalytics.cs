using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Sends the analytics events of each game once: the end of the game, and the start of its room as soon as the room is loaded. The start
/// must be sent before the room's end.
/// </summary>
sealed class RoomAnalytics : BaseDisposable
{
    const string UnreportedGamesSave = "UNREPORTED_GAMES_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly TournamentStore _store;
    readonly ReactiveTrigger _gameFinished = new();

    public RoomAnalytics(Session session, PlayerProfile profile, TournamentStore store)
    {
        (_session, _profile, _store) = (session, profile, store);
        Own(store.Updated.Subscribe(ReportRooms));
    }

    /// <summary>
    /// Raised when a game has a final score, even if submitting it fails. If the program ended during a pause and the time ran out, raised
    /// after the next start.
    /// </summary>
    public IReadOnlyReactiveTrigger GameFinished => _gameFinished;

    PendingGame[] Unreported
    {
        get => _session.LocalStorage.Load<PendingGame[]>(UnreportedGamesSave, []);
        set => _session.LocalStorage.Save(UnreportedGamesSave, value);
    }

    public void ReportEnd(Tournament tournament, string startOption, string passId, uint score)
    {
        _session.Analytics.GameEnd(tournament, startOption, passId, score, _profile.Division.PoolSize());
        _gameFinished.Notify();
    }

    /// <summary>Queues the report until the game's room is loaded. The queue is persisted.</summary>
    public void ReportLater(PendingGame game) => Unreported = [.. Unreported, game];

    /// <summary>Returns false if the game's room isn't loaded yet.</summary>
    public bool TryReport(PendingGame game)
    {
        if (!_store.Participations.TryGetValue(game.PassId ?? "", out var participation)) return false;
        if (game.StartOption is { } startOption) ReportEnd(participation.Tournament, startOption, participation.Id, participation.OwnBestScore);
        _session.Analytics.RoomStart(participation, participation.MatchmakingDivision.PoolSize());
        return true;
    }

    void ReportRooms()
    {
        var remaining = Unreported.Where(game => !TryReport(game)).ToArray();
        if (remaining.Length < Unreported.Length) Unreported = remaining;
    }
}
