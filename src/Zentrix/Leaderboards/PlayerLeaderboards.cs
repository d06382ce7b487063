using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>The player's leaderboards: loads their periods and rankings, and claims the prizes.</summary>
public sealed partial class PlayerLeaderboards : BaseDisposable
{
    const double MinutesBetweenUpdates = 3;

    /// <summary>Time that the server needs to rank a finished period.</summary>
    const double RankingSeconds = 10;

    const int PageSize = 255;
    const int AllRows = ushort.MaxValue;
    const int MoreRows = 50;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly LeaderboardClaims _claims;
    readonly Dictionary<string, Leaderboard> _leaderboards = [];
    readonly CacheFile<LeaderboardPeriod> _cache;
    PollingTimer? _updates;

    public PlayerLeaderboards(Session session, PlayerProfile profile, PlayerTournaments tournaments)
    {
        (_session, _tournaments) = (session, tournaments);
        _cache = new(this, $"leaderboards_participations_cache_{session.PlayerId}", "leaderboards participations");
        _claims = Own(new LeaderboardClaims(session, profile, Periods));
        Active = Own(new ActiveLeaderboards(tournaments, this));
    }

    /// <summary>The running periods, and earlier ones in which the player was ranked, by ID. Read-only for other features.</summary>
    public ObservableMap<string, LeaderboardPeriod> Periods { get; } = new();

    /// <summary>The periods that the menu shows.</summary>
    public ActiveLeaderboards Active { get; }

    /// <summary>Raised after each complete update from the server.</summary>
    public ReactiveTrigger Updated { get; } = new();

    /// <summary>Raised when the player opens the ranking of a period.</summary>
    public ReactiveEvent<LeaderboardPeriod> Shown { get; } = new();

    public async Task LoadAsync()
    {
        Clear();
        await UpdateLeaderboardsAsync();
        await _cache.ReadAsync(AddPeriod);
        await UpdateAllPeriodsAsync();

        _claims.StartAutoClaim();
        _updates = Own(new PollingTimer(MinutesBetweenUpdates * 60, _session.IsInMenu, UpdateAllAsync, GetSecondsUntilResults));
        Own(_tournaments.ScorePlaced.Subscribe(OnScorePlaced));
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) FlushCache();
        }));
        Updated.Notify();
    }

    /// <summary>Updates all leaderboards now. Call this after a game outside of tournaments.</summary>
    public Task UpdateAsync() => _updates!.UpdateAsync();

    /// <summary>
    /// Cash challenges are locked until the player has entered a tournament of the game that has a cash entry. They then stay unlocked.
    /// </summary>
    public bool IsLocked(LeaderboardPeriod challenge, GameType game)
    {
        var openKey = $"CASH_CHALLENGES_OPEN_{game.Name}";
        if (challenge.Leaderboard.PrizeCurrency != PrizeCurrency.Cash || _session.Storage.Load(openKey, false)) return false;
        var isOpen = challenge.OwnPlace.Value > 0 || _tournaments.Participations.Values.Any(room =>
            room.Tournament.Game.Type == game && room.Tournament.EntryCost.HasCashEntry());
        if (isOpen) _session.Storage.Save(openKey, true);
        return !isOpen;
    }

    /// <summary>Returns the player's place when they last opened the ranking, or 0 if they haven't yet.</summary>
    public uint FindSeenPlace(LeaderboardPeriod period) => _session.LocalStorage.Load(SeenPlaceKey(period), 0u);

    /// <summary>Opens the ranking of a period, and loads more rows.</summary>
    public AppScreen Show(LeaderboardPeriod period)
    {
        var screen = _session.Open(new ChallengeLeaderboardScreen(
            _session, period, _tournaments.Entries, entry => _tournaments.PlayAsync(entry)));
        _session.LocalStorage.Save(SeenPlaceKey(period), period.OwnPlace.Value);
        Shown.Notify(period);
        LoadMoreRows(period);
        return screen;
    }

    /// <summary>
    /// Tells the player that a period is over. Completes when the player has closed the message, and the ranking if it was opened.
    /// </summary>
    public async Task ShowResultAsync(LeaderboardPeriod period)
    {
        if (await WhileAlive(_session.Open(new ChallengeCompletedScreen(period)).Answer)) await WhileAlive(Show(period).Closed);
        else Active.Forget(period);
    }

    /// <summary>Claims the prizes of all ranked periods.</summary>
    public Task ClaimAllAsync() => _claims.ClaimAllAsync();

    protected override void OnDispose()
    {
        // Before loading has finished, the cache contains more data: don't overwrite it.
        if (_updates is not null) FlushCache();
        Clear();
    }

    static string SeenPlaceKey(LeaderboardPeriod period) => $"LastPlace_{period.Id}";

    void FlushCache() => _cache.Write(Periods.Values);

    void AddPeriod(LeaderboardPeriod stored)
    {
        if (!_leaderboards.TryGetValue(stored.Leaderboard.Id, out var leaderboard)) return;
        stored.Leaderboard = leaderboard;
        Periods[stored.Id] = stored;
    }

    void Clear()
    {
        foreach (var period in Periods.Values) period.Dispose();
        Periods.Clear();
        _leaderboards.Clear();
    }

    // Updates from the server

    async Task UpdateAllAsync()
    {
        await UpdateLeaderboardsAsync();
        await UpdateAllPeriodsAsync();
        Updated.Notify();
    }

    double GetSecondsUntilResults() => Periods.Values
        .Where(period => period.State.Value == LeaderboardPeriodState.InProgress)
        .Select(period => (period.FinishTime - App.Clock.UtcNow.UtcDateTime).TotalSeconds + RankingSeconds)
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>Periods of a removed leaderboard are kept until the next start.</summary>
    async Task UpdateLeaderboardsAsync()
    {
        var responses = await WhileAlive(_session.Server.RequestAsync<List<LeaderboardResponseData>>("leaderboard/list"));
        foreach (var response in responses) Guard.Run(() => CreateOrUpdateLeaderboard(response));
        foreach (var id in _leaderboards.Keys.Except(responses.Select(response => response.Id)).ToArray()) _leaderboards.Remove(id);
    }

    async Task UpdateAllPeriodsAsync()
    {
        // Requested in parallel to hide latency, but processed in the server's order.
        var leaderboards = _leaderboards.Values.ToArray();
        var responses = leaderboards.Select(FetchPeriodsAsync).ToArray();
        foreach (var (leaderboard, response) in leaderboards.Zip(responses))
        {
            try
            {
                Update(leaderboard, await response);
            }
            catch (ApiResonseException refusal) when (refusal.IsRefusal)
            {
                // Already logged by ServerConnection. The other leaderboards still load.
            }
        }
    }

    async Task<List<LeaderboardPeriod>> FetchPeriodsAsync(Leaderboard leaderboard)
    {
        var periods = new List<LeaderboardPeriod>();
        List<LeaderboardUserStateResponseData> page;
        var skip = 0;
        do
        {
            page = await WhileAlive(_session.Server.RequestAsync<List<LeaderboardUserStateResponseData>>(
                "leaderboard/result", new { lb_id = leaderboard.Id, cnt = PageSize, skip }));
            foreach (var response in page)
                if (await ResponseReader.TryReadAsync(() => ReadPeriodAsync(leaderboard, response)) is { } period) periods.Add(period);
            skip += PageSize;
        }
        while (page.Count == PageSize);
        return periods;
    }

    void Update(Leaderboard leaderboard, List<LeaderboardPeriod> periods)
    {
        foreach (var period in periods) Periods[period.Id] = period;
        var removed = Periods.Values.Where(period => period.Leaderboard.Id == leaderboard.Id).Except(periods);
        foreach (var period in removed.ToArray()) Periods.Remove(period.Id);
    }

    /// <summary>Loads the ranking from the first place on. The number of rows is rounded up to full pages.</summary>
    async Task UpdateStandingsAsync(LeaderboardPeriod period, int count)
    {
        var size = Math.Min(count, PageSize);
        List<LeaderboardPlaceResponseData?> rows = [];
        List<JToken> page;
        do
        {
            page = await WhileAlive(_session.Server.RequestAsync<List<JToken>>("leaderboard/rating", new
            {
                lb_id = period.Leaderboard.Id,
                start_unix_time = period.StartUnixTime,
                // Zero-based; to_place is exclusive.
                from_place = rows.Count,
                to_place = rows.Count + size,
            }));
            rows.AddRange(page.Select(ResponseReader.TryRead<LeaderboardPlaceResponseData>));
        }
        while (page.Count == size && rows.Count < count);
        FillRows(period, rows);
    }

    async void LoadMoreRows(LeaderboardPeriod period)
    {
        try
        {
            await UpdateStandingsAsync(period, (period.Standings.Value?.Length ?? 0) + MoreRows);
            // Notifies subscribers, because the player may be ranked now.
            if (Periods.ContainsKey(period.Id)) Periods[period.Id] = period;
        }
        catch (Exception error)
        {
            // The old rows stay.
            Log.Exception(error);
        }
    }

    void OnScorePlaced(TournamentEntry entry)
    {
        var currency = entry is { Cash: > 0, Gems: 0 } ? PrizeCurrency.Cash : PrizeCurrency.Gems;
        var changed = Periods.Values.Where(period =>
            period.State.Value == LeaderboardPeriodState.InProgress
            && period.Leaderboard.PrizeCurrency == currency
            && period.Leaderboard.GameTypes.Contains(entry.Tournament.Game.Type));
        foreach (var period in changed.ToArray()) LoadMoreRows(period);
    }
}
