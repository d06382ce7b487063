/*
 * Mirrors the server's games, tournaments and participations into the observable collections
 * passed in through Ctx. Initialize fills them step by step, and only after a complete load does
 * it create the timer and subscribe to the commands; a failed load empties them again and hands
 * out Initialize as the retry. Later changes come from UpdateAllAsync, run by the timer or on
 * request, and from single operations that go through Serve. Both ways end in repositoryUpdated
 * when they succeed. The cache is flushed when the app is paused and on disposal.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Repository;

/// <summary>
/// Keeps the games, the tournaments and the player's participations as the server has them. Everybody else only reads them,
/// and asks here when one has to be fetched.
/// </summary>
public sealed partial class MultipassTournamentsPm : BaseDisposable
{
    const double TIMER_DURATION_MINUTES = 2;

    readonly Ctx _ctx;
    /// <summary>
    /// Null until a load has succeeded, which is how OnDispose knows whether the collections are
    /// complete enough to be written to the cache.
    /// </summary>
    UpdateTimer? _updates;

    public readonly record struct Ctx
    {
        public required string playerId { get; init; }
        public required MultipassTournamentsApiClient apiClient { get; init; }
        public required ObservableList<GameData> games { get; init; }
        public required ObservableMap<string, MultipassTournamentData> tournaments { get; init; }
        public required ObservableMap<string, MultipassTournamentParticipationData> participations { get; init; }

        /// <summary>Everything is there for the first time.</summary>
        public required ReactiveTrigger repositoryInitialized { get; init; }

        /// <summary>Asks for an update ahead of time.</summary>
        public required IReadOnlyReactiveTrigger updateRepository { get; init; }

        public required ReadOnlyObservableValue<bool> updateOverTime { get; init; }
        /// <summary>
        /// Raised after a full update and after each operation that was served successfully. The
        /// first load raises repositoryInitialized instead.
        /// </summary>
        public required ReactiveTrigger repositoryUpdated { get; init; }

        public required ReadOnlyObservableCommand<CreateOrUpdateMultipassTournamentOperation.ObservableOperation>
            createOrUpdateTournamentCommand { get; init; }

        public required ReadOnlyObservableCommand<CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation>
            createOrUpdateTournamentParticipationFromResponseCommand { get; init; }

        /// <summary>
        /// The payload is Initialize itself, so invoking it runs the whole load again.
        /// </summary>
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }
    }

    public MultipassTournamentsPm(Ctx ctx)
    {
        _ctx = ctx;
        Initialize();
    }

    protected override void OnDispose()
    {
        // Before that there is nothing to keep, and the files hold more.
        if (_updates is not null) FlushCache();
        // Has to come after the flush, since it empties the collections.
        Clear();
    }

    /// <summary>
    /// Nobody can await this, as it is started by the constructor and handed out as a plain Action.
    /// Errors of the loading steps therefore have to be caught inside.
    /// </summary>
    async void Initialize()
    {
        // The retry can be invoked after disposal, and would then fill collections that OnDispose
        // has already cleared.
        if (IsDisposed) return;
        try
        {
            // The order matters: UpdateTournamentsAsync asks only for tournaments that are already
            // in the map, so the cached ones are loaded before it. The history comes last and logs
            // its own errors, so it can't make the load fail.
            await UpdateGamesAsync();
            await LoadTournamentsCacheFromFileAsync();
            await UpdateTournamentsAsync();
            await LoadTournamentParticipationsFromCacheFileAsync();
            await UpdateActiveParticipationsAsync();
            await UpdateHistoryParticipationsAsync();
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            // A step can fail after earlier ones have filled their collections. Emptying them lets
            // the retry begin from the same state as the first try.
            Clear();
            _ctx.showNoInternetConnectionScreenEvent.Notify(Initialize);
            return;
        }

        // Reached only once, after the load that succeeds, so failed tries leave no timer or
        // subscriptions behind. The factor turns minutes into seconds: 2 * 60 = 120.
        _updates = AddUnsafe(new UpdateTimer(TIMER_DURATION_MINUTES * 60, _ctx.updateOverTime, UpdateAllAsync));
        AddUnsafe(_ctx.updateRepository.Subscribe(_updates.Update));
        // Operations that are served between two full updates raise this too, so Start also runs
        // after them.
        AddUnsafe(_ctx.repositoryUpdated.Subscribe(_updates.Start));
        AddUnsafe(_ctx.createOrUpdateTournamentCommand.Subscribe(OnCreateOrUpdateTournament));
        AddUnsafe(_ctx.createOrUpdateTournamentParticipationFromResponseCommand.Subscribe(OnCreateOrUpdateParticipationFromResponse));
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            // The system can end a paused app without OnDispose being run, so this may be the last
            // chance to write.
            if (isPaused) FlushCache();
        }));
        // Comes last, so that whoever reacts to it can execute the commands subscribed above at
        // once.
        _ctx.repositoryInitialized.Notify();
    }

    /// <summary>
    /// Disposes the records while the maps can still be enumerated, and empties the maps
    /// afterwards. The collections belong to Ctx and are not disposed, so a retry can fill them
    /// again.
    /// </summary>
    void Clear()
    {
        foreach (var participation in _ctx.participations.Values) participation.Dispose();
        foreach (var tournament in _ctx.tournaments.Values) tournament.Dispose();
        _ctx.participations.Clear();
        _ctx.tournaments.Clear();
        _ctx.games.Clear();
    }

    // What the server has

    async Task UpdateAllAsync()
    {
        // Tournaments come first, so those the server no longer returns are gone before the
        // participations are updated. The history is not read again here. If a step throws,
        // repositoryUpdated is not raised.
        await UpdateTournamentsAsync();
        await UpdateActiveParticipationsAsync();
        _ctx.repositoryUpdated.Notify();
    }

    async Task UpdateGamesAsync()
    {
        foreach (var answer in await Keep(_ctx.apiClient.GetGamesAsync())) CreateOrUpdateGame(answer);
    }

    /// <summary>Only of those known by now: the others come when somebody asks for them.</summary>
    async Task UpdateTournamentsAsync()
    {
        if (_ctx.tournaments.Count == 0) return;
        // A copy, because the map can gain tournaments while the answer is awaited. Those were not
        // asked for, so the comparison at the end must not take them for missing ones.
        var asked = _ctx.tournaments.Keys.ToArray();
        var answers = await Keep(_ctx.apiClient.GetTournamentsSliceAsync(asked));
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
        // If A, B and C were asked for and only A and C come back, B is removed. An answer
        // rejected above as invalid still counts as returned, so its tournament stays as it was.
        foreach (var id in asked.Except(answers.Select(answer => answer.id))) RemoveTournament(id);
    }

    void RemoveTournament(string id)
    {
        if (!_ctx.tournaments.TryGetValue(id, out var tournament)) return;
        // Records leave their maps before they are disposed, so that a lookup can't return a
        // disposed one. The participations go along with their tournament.
        _ctx.tournaments.Remove(id);
        foreach (var participation in tournament.participations)
        {
            _ctx.participations.Remove(participation.id);
            participation.Dispose();
        }
        tournament.Dispose();
    }

    async Task UpdateActiveParticipationsAsync() =>
        await UpdateParticipationsAsync(await Keep(_ctx.apiClient.GetActiveTournamentParticipationListAsync()));

    // The player can do without those that are over.
    async Task UpdateHistoryParticipationsAsync()
    {
        // Initialize goes on to repositoryInitialized even if this request fails.
        try
        {
            await UpdateParticipationsAsync(await Keep(_ctx.apiClient.GetHistoryTournamentParticipationListAsync()));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    async Task UpdateParticipationsAsync(List<MultipassTournamentParticipationResponseData> answers)
    {
        foreach (var answer in answers)
        {
            // Invalid data or a refusal costs only the one participation. Other errors, including
            // an ApiResonseException that is no refusal, end the loop and go to the caller.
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

    // What others ask for

    void OnCreateOrUpdateTournament(CreateOrUpdateMultipassTournamentOperation.ObservableOperation operation) =>
        Serve(operation, () => FetchTournamentAsync(operation.Context.tournamentId));

    void OnCreateOrUpdateParticipationFromResponse(
        CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation operation) =>
        Serve(operation, () => CreateOrUpdateParticipationAsync(operation.Context.participationResponseData));

    /// <summary>
    /// Hands the outcome of the work to whoever started the operation, as a result or as an error.
    /// The work comes as a delegate, so that even an exception thrown before its first await ends
    /// up in the catch block.
    /// </summary>
    async void Serve<TContext, TRecord>(ObservableOperation<TContext, TRecord> operation, Func<Task<TRecord>> work)
    {
        try
        {
            operation.SetResult(await work());
        }
        catch (Exception error)
        {
            operation.SetError(error);
            return;
        }
        // Raised after SetResult, so the one who asked has the record before the others hear of
        // the update. A failed operation returns earlier and raises nothing.
        _ctx.repositoryUpdated.Notify();
    }
}
