using Velkor.Framework.Utilities;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Runs a tournament game: settles the last one, enters, plays, submits the score and shows the result.</summary>
sealed class TournamentGame : BaseDisposable
{
    readonly Session _session;
    readonly LocationGate _location;
    readonly PlayerProfile _profile;
    readonly TournamentStore _store;
    readonly RoomAnalytics _roomAnalytics;
    readonly GameSettlement _settlement;
    bool _isWarned;

    /// <summary>True if the attempt to play has ended with a result or with <see cref="EntryUnaffordable"/>.</summary>
    bool _hasOutcome;

    public TournamentGame(Session session, LocationGate location, PlayerProfile profile, PlayerProgress progress, TournamentStore store)
    {
        (_session, _location, _profile, _store) = (session, location, profile, store);
        _roomAnalytics = Own(new RoomAnalytics(session, profile, store));
        _settlement = Own(new GameSettlement(session, profile, progress, store, _roomAnalytics));
        Own(store.Updated.Subscribe(() =>
        {
            if (!IsPlaying) _settlement.SettleQuietlyAsync();
        }));
    }

    public required GameAds Ads { get; init; }

    public required Action<Participation> ShowResult { get; init; }

    /// <summary>True from the entry into a game until its result is shown.</summary>
    public bool IsPlaying { get; private set; }

    /// <inheritdoc cref="PendingGame.PassId"/>
    public string? PassId => _settlement.Game?.PassId;

    /// <inheritdoc cref="RoomAnalytics.GameFinished"/>
    public IReadOnlyReactiveTrigger GameFinished => _roomAnalytics.GameFinished;

    public ReactiveTrigger GameStarted { get; } = new();

    /// <summary>Raised when a game's score has been ranked in a room.</summary>
    public ReactiveEvent<TournamentEntry> ScorePlaced { get; } = new();

    /// <summary>Raised when the player can't afford an entry.</summary>
    public ReactiveEvent<TournamentEntry> EntryUnaffordable { get; } = new();

    /// <summary>Raised when an attempt to play ends in the menu for any other reason, without a result.</summary>
    public ReactiveTrigger ReturnedWithoutResult { get; } = new();

    PlayerState Player => _session.Player;

    /// <inheritdoc cref="GameSettlement.SettleLastAsync"/>
    public Task SettleLastAsync() => _settlement.SettleLastAsync();

    /// <summary>
    /// Plays a game, unless another one is running or the entry isn't open. If the player's level is too low, a popup explains it. Completes
    /// when the player is back in the menu, and the game is settled if possible.
    /// </summary>
    public async Task PlayAsync(TournamentEntry entry)
    {
        if (entry.IsLocked.Value) _session.Open(new TournamentLockedScreen(entry.Tournament));
        if (IsPlaying || !entry.IsOpen) return;
        IsPlaying = true;
        _hasOutcome = false;
        try
        {
            if (await _settlement.TrySettleAsync() && await CanPlayAsync(entry) && await TryEnterAsync(entry) is { } entryType)
                await PlayAndSubmitAsync(entry, entryType);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        // Settle in the background: the player can already use the menu.
        IsPlaying = false;
        await WhileAlive(_settlement.SettleQuietlyAsync());
        if (!_hasOutcome) ReturnedWithoutResult.Notify();
    }

    async Task<bool> CanPlayAsync(TournamentEntry entry)
    {
        if (!await ConfirmAbandonWarningAsync()) return false;
        if (entry.Tournament.TotalPrize.Cash <= 0) return true;
        using (_session.ShowWaiting()) return await WhileAlive(_location.IsDeviceLocationAllowedAsync("play_in_tournament"));
    }

    /// <summary>
    /// Warns the player once that abandoned games now count with 0 points. Returns false if the player decides not to play.
    /// </summary>
    async Task<bool> ConfirmAbandonWarningAsync()
    {
        // A new day may have reset the limit.
        if (Player.FreeStopsLeft.Value == 0 && !_isWarned)
            using (_session.ShowWaiting()) await Session.TryAsync(_profile.UpdateBalanceAsync);
        if (Player.FreeStopsLeft.Value > 0) _isWarned = false;
        else if (!_isWarned) return _isWarned = await WhileAlive(_session.Open(new AbandonWarningScreen()).Answer);
        return true;
    }

    /// <summary>Pays the entry and gets the pass. Returns null if the entry fails or the player cancels.</summary>
    async Task<EntryType?> TryEnterAsync(TournamentEntry entry)
    {
        var isFree = entry.IsFree || entry is { Gems: 0, Cash: 0 };
        if (!isFree && !CanPay(entry))
        {
            EntryUnaffordable.Notify(entry);
            _hasOutcome = true;
            return null;
        }
        if (!isFree) return await TryStartAsync(entry) ? EntryType.Paid : null;
        if (Player.Inventory.AdFreeEntries.Value > 0) return await TryEnterWithNoAdsAsync(entry) ? EntryType.NoAds : null;
        if (!Ads.AreFreeEntriesOpen) return null;
        if (entry.RequiresAd() && !await WhileAlive(Ads.WatchBeforeGameAsync())) return null;
        return await TryStartAsync(entry) ? EntryType.Ads : null;
    }

    async Task<bool> TryEnterWithNoAdsAsync(TournamentEntry entry)
    {
        var (tournament, noAds) = (entry.Tournament, Player.Inventory.AdFreeEntries);
        var countBefore = noAds.Value;
        if (!await TryStartAsync(entry)) return false;
        // Not decremented: the profile may have been reloaded meanwhile, with the new value.
        noAds.Value = countBefore - 1;
        _session.Analytics.CurrencySpend(
            entry.Source ?? "", 1, "no_ads", countBefore, noAds.Value, tournament.Id, tournament.EnglishName(), tournament.SystemName,
            tournament.Game.Type.ToString());
        return true;
    }

    bool CanPay(TournamentEntry entry) =>
        _session.Wallet.Gems.Value >= entry.Gems && _session.Wallet.Cash.Value >= entry.Cash.RoundWithTolerance(5);

    async Task<bool> TryStartAsync(TournamentEntry entry)
    {
        var tournament = entry.Tournament;
        var key = _settlement.Enter(tournament.Id);
        using var report = _session.DeferReports();
        var response = await _session.WithRetryPromptAsync(() => StartAsync(entry, key));
        if (response is null) return false;

        _settlement.SetPassId(response.TournamentPassId);
        tournament.NextFreeEntryAt = DateTimeOffset.FromUnixTimeSeconds(response.AdStartAvailableAt);
        entry.Timer?.AvailableTime.Value = tournament.NextFreeEntryAt;
        // Not awaited, so that the game starts immediately.
        _ = _profile.ApplyBalanceAsync(response.Balance, tournament.ToChange(entry.Source, _profile.Division), key);
        return true;
    }

    async Task<GameStartResponseData> StartAsync(TournamentEntry entry, IdempotencyKey key)
    {
        using var loading = _session.ShowLoading(LoadingScreenType.EnterTournament);
        try
        {
            return await WhileAlive(_session.Server.RequestAsync<GameStartResponseData>("multipass-tournament/start", new
            {
                tournament_id = entry.Tournament.Id,
                participation_id = (string?)null,
                ad_payment = entry.IsFree,
                start_price = 0d,
                start_option = new { token = entry.Cash, ticket = entry.Gems },
            }, key));
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal)
        {
            _session.Open(new GameRefusedScreen());
            throw;
        }
    }

    async Task PlayAndSubmitAsync(TournamentEntry entry, EntryType entryType)
    {
        Player.GamesCount.Value++;
        var areAdsRequired = entryType == EntryType.Ads && Ads.AreRequiredAfter(entry.Tournament.Game);
        if (!await TryPlayAsync(entry, entryType.ToSnakeCase(), areAdsRequired)) Player.GamesCount.Value--;
        else if (areAdsRequired && !await WhileAlive(Ads.WatchAfterGameAsync())) await GiveUpAsync();
        else await SubmitScoreAsync(entry);
    }

    /// <summary>Returns false if the game couldn't be played.</summary>
    async Task<bool> TryPlayAsync(TournamentEntry entry, string startOption, bool areAdsRequired)
    {
        var (tournament, analytics, poolSize) = (entry.Tournament, _session.Analytics, _profile.Division.PoolSize());
        var passId = PassId!;
        var request = new GameRequest(_session, tournament.Game)
        {
            IsForAds = areAdsRequired && Ads.AreVisible,
            Paused = _settlement.Pause,
            Ended = score =>
            {
                _settlement.End(score);
                _session.SaveBestScore(tournament.Game.Type, score);
                _roomAnalytics.ReportEnd(tournament, startOption, passId, score);
            },
            SubmitScore = result =>
            {
                analytics.GameStats(tournament, passId, result, poolSize);
                return _settlement.SubmitScoreAsync();
            },
        };
        GameStarted.Notify();
        analytics.GameStart(tournament, startOption, poolSize);
        _settlement.Begin(startOption);
        if (await GameHost.TryPlayAsync(_session, request) is { } result)
        {
            analytics.GameStats(tournament, passId, result, poolSize);
            return true;
        }
        _settlement.MarkUnplayed();
        return false;
    }

    /// <summary>Discards the score and ends the game, because the player didn't watch the required ads.</summary>
    Task GiveUpAsync()
    {
        _settlement.DropScore();
        return _session.RetryUntilResponseAsync(_settlement.SettleNowAsync, submitsScore: false);
    }

    async Task SubmitScoreAsync(TournamentEntry entry)
    {
        ParticipationResponseData? response = null;
        await _session.RetryUntilResponseAsync(async () =>
        {
            using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
            response = await _settlement.SubmitScoreAsync();
        });
        if (response is null) return;

        using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
        await _session.AwaitRankingAsync();
        var participation = await _store.FetchParticipationAsync(response.Id);
        ScorePlaced.Notify(entry);
        ShowResult(participation);
        _hasOutcome = true;
    }
}
