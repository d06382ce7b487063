using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>The player's part in leaderboards: each period as the server has it, with its ranking, and the prizes.</summary>
public sealed partial class PlayerLeaderboards : BaseDisposable
{
    const double MinutesBetweenUpdates = 3;

    /// <summary>What the server needs to rank a period that has ended.</summary>
    const double RankingSeconds = 10;

    const int PageSize = 255;
    const int AllRows = ushort.MaxValue;
    const int MoreRows = 50;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly LeaderboardClaims _claims;
    readonly Dictionary<string, Leaderboard> _leaderboards = [];
    readonly CacheFile<LeaderboardPeriod> _cache;
    UpdateTimer? _updates;

    public PlayerLeaderboards(Session session, PlayerProfile profile, PlayerTournaments tournaments)
    {
        (_session, _tournaments) = (session, tournaments);
        _cache = new(this, $"leaderboards_participations_cache_{session.PlayerId}", "leaderboards participations");
        _claims = Own(new LeaderboardClaims(session, profile, Periods));
        Active = Own(new ActiveLeaderboards(tournaments, this));
    }

    /// <summary>The periods that the player takes part in, by id. Only the leaderboards change them.</summary>
    public ObservableMap<string, LeaderboardPeriod> Periods { get; } = new();

    /// <summary>The ones that the menu shows.</summary>
    public ActiveLeaderboards Active { get; }

    /// <summary>Comes after each answer of the server about them all.</summary>
    public ReactiveTrigger Updated { get; } = new();

    /// <summary>The player looks at this one's ranking.</summary>
    public ReactiveEvent<LeaderboardPeriod> Shown { get; } = new();

    public async Task LoadAsync()
    {
        Clear();
        await UpdateLeaderboardsAsync();
        await _cache.ReadAsync(AddPeriod);
        await UpdateAllPeriodsAsync();

        _claims.ClaimWhatComes();
        _updates = Own(new UpdateTimer(MinutesBetweenUpdates * 60, _session.IsInMenu, UpdateAllAsync, GetSecondsUntilResults));
        Own(_tournaments.ScorePlaced.Subscribe(OnGameCompleted));
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) FlushCache();
        }));
        Updated.Notify();
    }

    /// <summary>Call it after a game outside of tournaments.</summary>
    public Task UpdateAsync() => _updates!.UpdateAsync();

    /// <summary>Challenges about money open for good with the first entry to a tournament of the game that is paid in money.</summary>
    public bool IsLocked(LeaderboardPeriod challenge, GameType game)
    {
        var openKey = $"CASH_CHALLENGES_OPEN_{game.Name}";
        if (challenge.Leaderboard.ChallengeType != ChallengeType.Cash || _session.Storage.Load(openKey, false)) return false;
        var isOpen = challenge.OwnPlace.Value > 0 || _tournaments.Participations.Values.Any(room =>
            room.Tournament.Game.Type == game && room.Tournament.EntryCost.HasCashEntry());
        if (isOpen) _session.Storage.Save(openKey, true);
        return !isOpen;
    }

    /// <summary>The player's place when they last looked at the ranking; 0 before that.</summary>
    public uint FindSeenPlace(LeaderboardPeriod period) => _session.LocalStorage.Load(SeenPlaceKey(period), 0u);

    /// <summary>Opens its ranking, and loads more of it.</summary>
    public AppScreen Show(LeaderboardPeriod period)
    {
        var screen = _session.Open(new ChallengeLeaderboardScreen(
            _session, period, _tournaments.Entries, entry => _tournaments.PlayAsync(entry)));
        _session.LocalStorage.Save(SeenPlaceKey(period), period.OwnPlace.Value);
        Shown.Notify(period);
        LoadMoreRows(period);
        return screen;
    }

    /// <summary>Says that one is over; ends when the player has closed that, and the ranking if they wanted to see it.</summary>
    public async Task TellResultAsync(LeaderboardPeriod period)
    {
        if (await Keep(_session.Open(new ChallengeCompletedScreen(period)).Answer)) await Keep(Show(period).Closed);
        else Active.Forget(period);
    }

    /// <summary>Claims whatever has been won and not claimed yet.</summary>
    public Task ClaimAllAsync() => _claims.ClaimAllAsync();

    protected override void OnDispose()
    {
        // Before that there is nothing to keep, and the file holds more.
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

    // What the server has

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

    /// <summary>The player keeps their part in one that is gone until the next start.</summary>
    async Task UpdateLeaderboardsAsync()
    {
        var answers = await Keep(_session.Server.AskAsync<List<LeaderboardResponseData>>("leaderboard/list"));
        foreach (var answer in answers) Guard.Run(() => CreateOrUpdateLeaderboard(answer));
        foreach (var id in _leaderboards.Keys.Except(answers.Select(answer => answer.Id)).ToArray()) _leaderboards.Remove(id);
    }

    async Task UpdateAllPeriodsAsync()
    {
        // All are asked for at once, since on a bad line each answer takes its time, and kept in the server's order.
        var leaderboards = _leaderboards.Values.ToArray();
        var answers = leaderboards.Select(FetchPeriodsAsync).ToArray();
        foreach (var (leaderboard, answer) in leaderboards.Zip(answers))
        {
            try
            {
                Update(leaderboard, await answer);
            }
            catch (ApiResonseException refusal) when (refusal.IsRefusal)
            {
                // The connection has logged it, and the player can go on with the others.
            }
        }
    }

    async Task<List<LeaderboardPeriod>> FetchPeriodsAsync(Leaderboard leaderboard)
    {
        var found = new List<LeaderboardPeriod>();
        List<LeaderboardUserStateResponseData> page;
        var skip = 0;
        do
        {
            page = await Keep(_session.Server.AskAsync<List<LeaderboardUserStateResponseData>>(
                "leaderboard/result", new { lb_id = leaderboard.Id, cnt = PageSize, skip }));
            foreach (var answer in page)
                if (await AnswerReader.TryReadAsync(() => ReadPeriodAsync(leaderboard, answer)) is { } period) found.Add(period);
            skip += PageSize;
        }
        while (page.Count == PageSize);
        return found;
    }

    void Update(Leaderboard leaderboard, List<LeaderboardPeriod> found)
    {
        foreach (var period in found) Periods[period.Id] = period;
        var gone = Periods.Values.Where(period => period.Leaderboard.Id == leaderboard.Id).Except(found);
        foreach (var period in gone.ToArray()) Periods.Remove(period.Id);
    }

    /// <summary>Loads the rows from the first place on: so many, or a few more.</summary>
    async Task UpdatePlacementsAsync(LeaderboardPeriod period, int count)
    {
        var size = Math.Min(count, PageSize);
        List<LeaderboardPlaceResponseData?> rows = [];
        List<JToken> page;
        do
        {
            page = await Keep(_session.Server.AskAsync<List<JToken>>("leaderboard/rating", new
            {
                lb_id = period.Leaderboard.Id,
                start_unix_time = period.StartUnixTime,
                // The winner's place is 0; the row of the last isn't among them.
                from_place = rows.Count,
                to_place = rows.Count + size,
            }));
            rows.AddRange(page.Select(AnswerReader.TryRead<LeaderboardPlaceResponseData>));
        }
        while (page.Count == size && rows.Count < count);
        FillRows(period, rows);
    }

    async void LoadMoreRows(LeaderboardPeriod period)
    {
        try
        {
            await UpdatePlacementsAsync(period, (period.Standings.Value?.Length ?? 0) + MoreRows);
            // The player may have got a place just now.
            if (Periods.ContainsKey(period.Id)) Periods[period.Id] = period;
        }
        catch (Exception)
        {
            // The connection has logged it, and the old rows stay.
        }
    }

    void OnGameCompleted(TournamentEntry entry)
    {
        var type = entry is { Cash: > 0, Gems: 0 } ? ChallengeType.Cash : ChallengeType.Gems;
        var changed = Periods.Values.Where(period =>
            period.State.Value == LeaderboardPeriodState.InProgress
            && period.Leaderboard.ChallengeType == type
            && period.Leaderboard.GameTypes.Contains(entry.Tournament.Game.Type));
        foreach (var period in changed.ToArray()) LoadMoreRows(period);
    }
}
