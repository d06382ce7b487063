using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Stores the server's games and tournaments and the player's participations, and keeps them up to date. Only two other classes change
/// them: <see cref="TournamentGame"/> sets the time of the next free entry, and <see cref="PrizeClaims"/> marks prizes as claimed.
/// </summary>
public sealed partial class TournamentStore(Session session) : BaseDisposable
{
    const double MinutesBetweenUpdates = 2;

    readonly ReactiveTrigger _updated = new();
    PollingTimer? _updates;

    public ObservableList<GameData> Games { get; } = [];

    public ObservableMap<string, Tournament> Tournaments { get; } = new();

    public ObservableMap<string, Participation> Participations { get; } = new();

    public IReadOnlyReactiveTrigger Updated => _updated;

    /// <summary>Can be called again after a failure.</summary>
    public async Task LoadAsync()
    {
        Clear();
        await UpdateGamesAsync();
        await ReadTournamentsAsync();
        await UpdateTournamentsAsync();
        await ReadParticipationsAsync();
        await UpdateActiveParticipationsAsync();
        await UpdateHistoryParticipationsAsync();

        _updates = Own(new PollingTimer(MinutesBetweenUpdates * 60, session.IsInMenu, UpdateAllAsync, GetSecondsUntilResults));
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) FlushCache();
        }));
        _updated.Notify();
    }

    /// <summary>Polls the server now, unless an update is already running.</summary>
    public void Update() => _updates?.Update();

    public async Task<Tournament> FetchTournamentAsync(string id)
    {
        var tournament = await UpdateTournamentAsync(id);
        _updated.Notify();
        return tournament;
    }

    public async Task<Participation> FetchParticipationAsync(string id)
    {
        var response = await WhileAlive(session.Server.RequestAsync<ParticipationResponseData>(
            "multipass-tournament/participation/info", new { participation_id = id }));
        var participation = await CreateOrUpdateParticipationAsync(response);
        _updates?.Reschedule();
        _updated.Notify();
        return participation;
    }

    protected override void OnDispose()
    {
        // Before loading has finished, the cache contains more data: don't overwrite it.
        if (_updates is not null) FlushCache();
        Clear();
    }

    void Clear()
    {
        foreach (var participation in Participations.Values) participation.Dispose();
        foreach (var tournament in Tournaments.Values) tournament.Dispose();
        Participations.Clear();
        Tournaments.Clear();
        Games.Clear();
    }

    /// <summary>Returns the time until the next expected result: one second after a room closes.</summary>
    double GetSecondsUntilResults() => Participations.Values
        .Where(participation => participation.State.Value == ParticipationState.InProgress)
        .Select(participation => (participation.RoomClosesAt - App.Clock.UtcNow.UtcDateTime).TotalSeconds + 1)
        .Where(seconds => seconds > 0).DefaultIfEmpty(double.PositiveInfinity).Min();

    async Task UpdateAllAsync()
    {
        await UpdateTournamentsAsync();
        await UpdateActiveParticipationsAsync();
        _updated.Notify();
    }

    async Task UpdateGamesAsync()
    {
        foreach (var response in await WhileAlive(session.Server.RequestAsync<List<GameResponseData>>("game/list")))
            Guard.Run(() => CreateOrUpdateGame(response));
    }

    /// <summary>Updates only tournaments that are already loaded. Others are loaded on demand.</summary>
    async Task UpdateTournamentsAsync()
    {
        if (Tournaments.Count == 0) return;
        var ids = Tournaments.Keys.ToArray();
        var responses = await WhileAlive(session.Server.RequestAsync<List<TournamentResponseData>>(
            "multipass-tournament/slice", new { tournament_ids = ids }));
        foreach (var response in responses) Guard.Run(() => CreateOrUpdateTournament(response));
        foreach (var id in ids.Except(responses.Select(response => response.Id))) RemoveTournament(id);
    }

    async Task<Tournament> UpdateTournamentAsync(string id)
    {
        var response = await WhileAlive(session.Server.RequestAsync<TournamentResponseData>("multipass-tournament/info", new { tournament_id = id }));
        // The game may be newer than the loaded list, or the list was incomplete.
        if (Games.All(game => game.Id != response.GameId)) await UpdateGamesAsync();
        return CreateOrUpdateTournament(response);
    }

    void RemoveTournament(string id)
    {
        if (!Tournaments.TryGetValue(id, out var tournament)) return;
        Tournaments.Remove(id);
        foreach (var participation in tournament.Participations)
        {
            Participations.Remove(participation.Id);
            participation.Dispose();
        }
        tournament.Dispose();
    }

    Task UpdateActiveParticipationsAsync() => UpdateParticipationsAsync("multipass-tournament/participation/active");

    // Finished participations are optional, so errors are only logged.
    async Task UpdateHistoryParticipationsAsync()
    {
        try
        {
            await UpdateParticipationsAsync("multipass-tournament/participation/history");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    async Task UpdateParticipationsAsync(string path)
    {
        foreach (var response in await WhileAlive(session.Server.RequestAsync<List<ParticipationResponseData>>(path)))
            await ResponseReader.TryReadAsync(() => CreateOrUpdateParticipationAsync(response));
    }
}
