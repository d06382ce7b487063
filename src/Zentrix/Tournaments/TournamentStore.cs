using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Keeps the games, the tournaments and the player's participations as the server has them. Everybody else only reads them,
/// and asks here when one has to be fetched.
/// </summary>
public sealed partial class TournamentStore(Session session, TournamentsApiClient api) : BaseDisposable
{
    const double TIMER_DURATION_MINUTES = 2;

    readonly ReactiveTrigger _updated = new();
    UpdateTimer? _updates;

    public ObservableList<GameData> Games { get; } = [];

    public ObservableMap<string, Tournament> Tournaments { get; } = new();

    public ObservableMap<string, Participation> Participations { get; } = new();

    public IReadOnlyReactiveTrigger Updated => _updated;

    /// <summary>May be called again after it has failed.</summary>
    public async Task LoadAsync()
    {
        Clear();
        await UpdateGamesAsync();
        await ReadTournamentsAsync();
        await UpdateTournamentsAsync();
        await ReadParticipationsAsync();
        await UpdateActiveParticipationsAsync();
        await UpdateHistoryParticipationsAsync();

        _updates = AddUnsafe(new UpdateTimer(TIMER_DURATION_MINUTES * 60, session.IsPolling, UpdateAllAsync, GetSecondsUntilResults));
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) FlushCache();
        }));
        _updated.Notify();
    }

    /// <summary>Asks the server now, unless that is already under way.</summary>
    public void Update() => _updates?.Update();

    public async Task<Tournament> FetchTournamentAsync(string id)
    {
        var tournament = CreateOrUpdateTournament(await Keep(api.GetTournamentAsync(id)));
        _updated.Notify();
        return tournament;
    }

    public async Task<Participation> FetchParticipationAsync(string id)
    {
        var participation = await CreateOrUpdateParticipationAsync(await Keep(api.GetTournamentParticipationAsync(id)));
        _updates?.Start();
        _updated.Notify();
        return participation;
    }

    protected override void OnDispose()
    {
        // Before that there is nothing to keep, and the files hold more.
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

    /// <summary>The player hears of a result soon after its room has closed.</summary>
    double GetSecondsUntilResults() => Participations.Values
        .Where(room => room.state.Value == ParticipationState.InProgress)
        .Select(room => (room.roomCloseDateTime - App.Clock.UtcNow.UtcDateTime).TotalSeconds + 1)
        .Where(seconds => seconds > 0).DefaultIfEmpty(double.PositiveInfinity).Min();

    async Task UpdateAllAsync()
    {
        await UpdateTournamentsAsync();
        await UpdateActiveParticipationsAsync();
        _updated.Notify();
    }

    async Task UpdateGamesAsync()
    {
        foreach (var answer in await Keep(api.GetGamesAsync())) CreateOrUpdateGame(answer);
    }

    /// <summary>Only of those known by now: the others come when somebody asks for them.</summary>
    async Task UpdateTournamentsAsync()
    {
        if (Tournaments.Count == 0) return;
        var asked = Tournaments.Keys.ToArray();
        var answers = await Keep(api.GetTournamentsSliceAsync(asked));
        foreach (var answer in answers)
        {
            try
            {
                CreateOrUpdateTournament(answer);
            }
            catch (InvalidDataException error)
            {
                // The player can go on with the others.
                Debug.LogException(error);
            }
        }
        foreach (var id in asked.Except(answers.Select(answer => answer.id))) RemoveTournament(id);
    }

    void RemoveTournament(string id)
    {
        if (!Tournaments.TryGetValue(id, out var tournament)) return;
        Tournaments.Remove(id);
        foreach (var participation in tournament.participations)
        {
            Participations.Remove(participation.id);
            participation.Dispose();
        }
        tournament.Dispose();
    }

    async Task UpdateActiveParticipationsAsync() =>
        await UpdateParticipationsAsync(await Keep(api.GetActiveTournamentParticipationListAsync()));

    // The player can do without those that are over.
    async Task UpdateHistoryParticipationsAsync()
    {
        try
        {
            await UpdateParticipationsAsync(await Keep(api.GetHistoryTournamentParticipationListAsync()));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    async Task UpdateParticipationsAsync(List<ParticipationResponseData> answers)
    {
        foreach (var answer in answers)
        {
            try
            {
                await CreateOrUpdateParticipationAsync(answer);
            }
            catch (Exception error) when (error is InvalidDataException or ApiResonseException { IsRefusal: true })
            {
                Debug.LogException(error);
            }
        }
    }
}
