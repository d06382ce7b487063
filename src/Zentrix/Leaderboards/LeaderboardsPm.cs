using Velkor.Zentrix.Leaderboards.Api;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>Keeps the leaderboards' periods that the player takes part in as the server has them, each with its ranking.</summary>
public sealed partial class LeaderboardsPm : BaseDisposable
{
    const double UpdateMinutes = 3;

    /// <summary>What the server needs to rank a period that has ended.</summary>
    const double RankingSeconds = 10;

    const byte PageSize = 255;
    const int AllRows = ushort.MaxValue;
    const int MoreRows = 50;

    readonly Ctx _ctx;
    readonly Dictionary<string, LeaderboardData> _leaderboards = [];
    readonly CacheFile<LeaderboardParticipationStorageElement> _cache;
    UpdateTimer? _updates;

    public readonly record struct Ctx
    {
        /// <summary>Everything is there for the first time.</summary>
        public required ReactiveTrigger InitializedTrigger { get; init; }

        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public LeaderboardsPm(Ctx ctx)
    {
        _ctx = ctx;
        _cache = new(this, $"leaderboards_participations_cache_{Boards.PlayerId.Value}", "leaderboards participations");
        Initialize();
    }

    LeaderboardsCtx Boards => _ctx.LeaderboardsCtx;

    LeaderboardsApiClient Api => Boards.APIClient;

    ObservableMap<string, LeaderboardParticipationData> Participations => Boards.LeaderboardParticipations;

    protected override void OnDispose()
    {
        // Before that there is nothing to keep, and the file holds more.
        if (_updates is not null) FlushCache();
        Clear();
    }

    async void Initialize()
    {
        if (IsDisposed) return;
        try
        {
            await UpdateLeaderboardsAsync();
            await _cache.ReadAsync(AddParticipation);
            await UpdateAllParticipationsAsync();
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            Clear();
            _ctx.NavigationCtx.ShowInternalErrorScreenEvent.Notify(Initialize);
            return;
        }

        _updates = AddUnsafe(new UpdateTimer(UpdateMinutes * 60, Boards.UpdateLeaderboardsOverTime, UpdateAllAsync, GetSecondsUntilResults));
        AddUnsafe(Boards.UpdateLeaderboardsRepository.Subscribe(_updates.Update));
        AddUnsafe(Boards.UpdateGameScoreParticipationsAfterGame.Subscribe(OnGameCompleted));
        AddUnsafe(Boards.UpdateLeaderboardPlacementsCommand.Subscribe(LoadMoreRows));
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) FlushCache();
        }));
        _ctx.InitializedTrigger.Notify();
    }

    void Clear()
    {
        foreach (var participation in Participations.Values) participation.Dispose();
        Participations.Clear();
        _leaderboards.Clear();
    }

    // What the server has

    async Task UpdateAllAsync()
    {
        await UpdateLeaderboardsAsync();
        await UpdateAllParticipationsAsync();
        Boards.LeaderboardsRepositoryUpdated.Notify();
    }

    double GetSecondsUntilResults() => Participations.Values
        .Where(participation => participation.state.Value == LeaderboardParticipationState.InProgress)
        .Select(participation => (participation.finishTime - App.Clock.UtcNow.UtcDateTime).TotalSeconds + RankingSeconds)
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>The player keeps their part in one that is gone until the next start.</summary>
    async Task UpdateLeaderboardsAsync()
    {
        var answers = await Keep(Api.GetLeaderboardsAsync());
        foreach (var answer in answers) CreateOrUpdateLeaderboard(answer);
        foreach (var id in _leaderboards.Keys.Except(answers.Select(answer => answer.id)).ToArray()) _leaderboards.Remove(id);
    }

    async Task UpdateAllParticipationsAsync()
    {
        foreach (var leaderboard in _leaderboards.Values.ToArray())
        {
            try
            {
                await UpdateParticipationsAsync(leaderboard);
            }
            catch (Exception error) when (error is ApiResonseException { IsRefusal: true } or ArgumentOutOfRangeException)
            {
                // The player can go on with the others.
                Debug.LogException(error);
            }
        }
    }

    async Task UpdateParticipationsAsync(LeaderboardData leaderboard)
    {
        var found = new HashSet<string>();
        List<LeaderboardUserStateResponseData> page;
        uint skip = 0;
        do
        {
            page = await Keep(Api.GetLeaderboardUserStatesAsync(leaderboard.id, skip, PageSize));
            foreach (var answer in page) found.Add(await CreateOrUpdateParticipationAsync(leaderboard, answer));
            skip += PageSize;
        }
        while (page.Count == PageSize);

        var gone = Participations.Values.Where(participation => participation.leaderboard.id == leaderboard.id && !found.Contains(participation.id));
        foreach (var participation in gone.ToArray()) Participations.Remove(participation.id);
    }

    /// <summary>Loads the rows from the first place on: so many, or a few more.</summary>
    async Task UpdatePlacementsAsync(LeaderboardParticipationData participation, int count)
    {
        var size = Math.Min(count, PageSize);
        List<LeaderboardPlaceResponseData> rows = [], page;
        do
        {
            page = await Keep(Api.GetLeaderboardPlacesAsync(
                participation.leaderboard.id, participation.startUnixTime, (uint)rows.Count, (uint)(rows.Count + size)));
            rows.AddRange(page);
        }
        while (page.Count == size && rows.Count < count);
        FillRows(participation, rows);
    }

    // What others ask for

    async void LoadMoreRows(LeaderboardParticipationData participation)
    {
        try
        {
            await UpdatePlacementsAsync(participation, (participation.placements.Value?.Length ?? 0) + MoreRows);
        }
        catch (Exception)
        {
            // The client has logged it, and the old rows stay.
        }
    }

    void OnGameCompleted(TournamentInfoData entry, uint score)
    {
        var league = entry is { HardEntryFee: > 0, GemsEntryFee: 0 } ? ChallengeType.HardLeague : ChallengeType.GemsLeague;
        var changed = Participations.Values.Where(participation =>
            participation.state.Value == LeaderboardParticipationState.InProgress
            && participation.leaderboard.challengeType == league
            && participation.leaderboard.gameTypes.Contains(entry.MultipassData.game.type));
        foreach (var participation in changed.ToArray()) LoadMoreRows(participation);
    }
}
