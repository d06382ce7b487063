using Velkor.Framework.Utilities;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// The road of one tournament game: entry, game, score, result. The server and this device both remember that a game is
/// open, so whatever breaks the road off, its end is made up for as soon as the server answers, after a restart too.
/// </summary>
sealed class TournamentGame : BaseDisposable
{
    const double ServerResultCalculateDelaySeconds = 3;
    const string OpenGameSave = "OPEN_GAME_SAVE";

    readonly Session _session;
    readonly LocationGate _location;
    readonly PlayerProfile _profile;
    readonly PlayerProgress _progress;
    readonly TournamentStore _store;
    readonly PlayerTournaments _tournaments;
    Task _settling = Task.CompletedTask;

    /// <summary>Whether a result, or a way to money, leads the player on.</summary>
    Task<bool> _isLedOn = Task.FromResult(false);

    string? _unreportedRoom;
    bool _isWarned;

    public TournamentGame(
        Session session, LocationGate location, PlayerProfile profile, PlayerProgress progress, TournamentStore store, PlayerTournaments tournaments)
    {
        (_session, _location, _profile, _progress, _store, _tournaments) = (session, location, profile, progress, store, tournaments);
        Own(store.Updated.Subscribe(SettleLater));
        Own(store.Updated.Subscribe(ReportLater));
    }

    public required GameAdvertisements Advertisements { get; init; }

    /// <summary>From the entry to the result.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The right to hand in one score.</summary>
    public string? PassId { get; private set; }

    PlayerState Player => _session.Player;

    OpenGame? Open
    {
        get => _session.LocalStorage.Load<OpenGame?>(OpenGameSave, null);
        set => _session.LocalStorage.Save(OpenGameSave, value);
    }

    /// <summary>One game at a time; it ends when the player is back in the menu and the server has been told.</summary>
    public async Task PlayAsync(TournamentEntry entry)
    {
        if (IsPlaying || !entry.IsOpen) return;
        IsPlaying = true;
        _isLedOn = Task.FromResult(false);
        try
        {
            if (await TrySettleAsync() && await CanPlayAsync(entry) && await TryEnterAsync(entry) is { } entryType) await PlayAsync(entry, entryType);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        // The player can go on in the menu meanwhile.
        IsPlaying = false;
        SettleLater();
        await Keep(_settling);
        if (!await Keep(_isLedOn)) _tournaments.BackWithoutResult.Notify();
    }

    /// <summary>Ends what an earlier run, or another device, has left open.</summary>
    public Task LoadAsync()
    {
        if (_profile.Loaded.OpenPass.TournamentId is { Length: > 0 } elsewhere) Open ??= new(elsewhere, IsSeen: true);
        return SettleAsync();
    }

    async Task SettleAsync()
    {
        await EndOpenGameAsync();
        _store.Update();
    }

    /// <summary>Ends with the server a game that has no result yet, and tells the player what became of it.</summary>
    async Task EndOpenGameAsync()
    {
        if (Open is not { } open) return;
        if (open.Score is { } score)
        {
            if (await TryHandInAsync(open, score)) return;
            Open = open = open with { Score = null, IsRefused = true };
        }

        var end = await StopAsync(open);
        Close();
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        var isKnown = end.TournamentId is not null;
        if (isKnown && !end.GivenBack) _session.Open(new GameLostScreen());
        else if (open.IsRefused) _session.Open(new GameRefusedScreen());
        else if (isKnown && open.IsSeen) _session.Open(new GameGivenBackScreen());
    }

    /// <summary>Ends the game without a score. The answer is empty when the server knows of none.</summary>
    async Task<GameStopResponseData> StopAsync(OpenGame open)
    {
        try
        {
            return await Keep(_session.Server.AskAsync<GameStopResponseData>(
                "multipass-tournament/stop", new { unplayed = !open.IsSeen }, new(open.Key)));
        }
        catch (ApiResonseException error) when (IsRefusal(error))
        {
            // Asking for ever would keep the player out.
            return default;
        }
    }

    /// <summary>False when the server refuses the score.</summary>
    async Task<bool> TryHandInAsync(OpenGame open, uint score)
    {
        try
        {
            var answer = await SendScoreAsync(open, score);
            if (answer.TrophyRoad is not null) _progress.Apply(answer.TrophyRoad);
            _unreportedRoom = answer.Id;
        }
        catch (ApiResonseException error) when (IsRefusal(error))
        {
            return false;
        }
        Close();
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        _session.Open(new GameHandedInScreen());
        return true;
    }

    /// <summary>False when there is no connection and the player has gone back to the menu.</summary>
    async Task<bool> TrySettleAsync()
    {
        if (!_settling.IsCompleted) using (_session.ShowWaiting()) await Keep(_settling);
        return Open is null || await _session.AskAsync(SettleNowAsync);
    }

    /// <summary>The player waits for it.</summary>
    async Task SettleNowAsync()
    {
        using (_session.ShowWaiting()) await SettleAsync();
    }

    /// <summary>Makes up for it once the server answers again, and doesn't bother the player until then.</summary>
    void SettleLater()
    {
        if (!IsPlaying && Open is not null && _settling.IsCompleted) _settling = Session.TryAsync(SettleAsync);
    }

    void Close()
    {
        Open = null;
        PassId = null;
    }

    // The way in

    async Task<bool> CanPlayAsync(TournamentEntry entry)
    {
        if (!await CanBreakOffAsync()) return false;
        if (entry.Tournament.TotalPrize.Cash <= 0) return true;
        using (_session.ShowWaiting()) return await Keep(_location.IsAllowedAsync("play_in_tournament"));
    }

    /// <summary>Who can't break off a game without a loss any more is told so once, before it matters.</summary>
    async Task<bool> CanBreakOffAsync()
    {
        // A new day may have begun.
        if (Player.FreeStopsLeft.Value == 0 && !_isWarned)
            using (_session.ShowWaiting()) await Session.TryAsync(_profile.UpdateBalanceAsync);
        if (Player.FreeStopsLeft.Value > 0) _isWarned = false;
        else if (!_isWarned) return _isWarned = await Keep(_session.Open(new NoFreeStopsScreen()).Answer);
        return true;
    }

    /// <summary>Pays, and gets the pass; empty when the player can't or doesn't want to.</summary>
    async Task<EntryType?> TryEnterAsync(TournamentEntry entry)
    {
        var isFree = entry.IsFree || entry is { Gems: 0, Cash: 0 };
        if (!isFree) return CanPay(entry) && await TryStartAsync(entry) ? EntryType.Paid : null;
        if (Player.Inventory.NoAds.Value > 0) return await TryEnterWithNoAdsAsync(entry) ? EntryType.NoAds : null;
        if (!Advertisements.AreFreeEntriesOpen || !IsFirstGame(entry) && !await Keep(Advertisements.WatchBeforeGameAsync())) return null;
        return await TryStartAsync(entry) ? EntryType.Ads : null;
    }

    async Task<bool> TryEnterWithNoAdsAsync(TournamentEntry entry)
    {
        var (tournament, noAds) = (entry.Tournament, Player.Inventory.NoAds);
        var held = noAds.Value;
        if (!await TryStartAsync(entry)) return false;
        // The profile may have been read again meanwhile, and know it already.
        noAds.Value = held - 1;
        _session.Analytics.CurrencySpend(
            entry.Source ?? "", 1, "no_ads", held, noAds.Value, tournament.Id, tournament.EnglishName(), tournament.SystemName,
            tournament.Game.Type.ToString());
        return true;
    }

    /// <summary>Offers another way when the player can't afford this one.</summary>
    bool CanPay(TournamentEntry entry)
    {
        var wallet = _session.Wallet;
        if (wallet.Gems.Value >= entry.Gems && wallet.Cash.Value >= entry.Cash.RoundWithTolerance(5)) return true;
        var freeEntry = _tournaments.Entries.FindFree(entry.Tournament.Game.Type);
        _isLedOn = _tournaments.ShowNoMoney(new(freeEntry is not null && freeEntry.IsOpen, entry.Source, entry));
        return false;
    }

    async Task<bool> TryStartAsync(TournamentEntry entry)
    {
        var tournament = entry.Tournament;
        var open = Open = new(tournament.Id);
        var wish = new Wish(open.Key);
        var answer = await _session.AskAsync(() => StartAsync(entry, wish));
        if (answer is null) return false;

        PassId = answer.TournamentPassId;
        tournament.NextFreeEntryAt = DateTimeOffset.FromUnixTimeSeconds(answer.AdStartAvailableAt);
        entry.Timer?.AvailableTime.Value = tournament.NextFreeEntryAt;
        // The game doesn't wait for it.
        _ = _profile.TakeBalanceAsync(answer.Balance, tournament.ToChange(entry.Source, _profile.Division), wish);
        return true;
    }

    async Task<GameStartResponseData> StartAsync(TournamentEntry entry, Wish wish)
    {
        using var loading = _session.ShowLoading(LoadingScreenType.EnterTournament);
        try
        {
            return await Keep(_session.Server.AskAsync<GameStartResponseData>("multipass-tournament/start", new
            {
                tournament_id = entry.Tournament.Id,
                participation_id = (string?)null,
                ad_payment = entry.IsFree,
                start_price = 0d,
                start_option = new { token = entry.Cash, ticket = entry.Gems },
            }, wish));
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal)
        {
            _session.Open(new GameRefusedScreen());
            throw;
        }
    }

    // The game

    /// <summary>The first game of a scene teaches the player, and costs no advertisements.</summary>
    bool IsFirstGame(TournamentEntry entry) => !_session.HasLearned(entry.Tournament.Game);

    async Task PlayAsync(TournamentEntry entry, EntryType entryType)
    {
        Player.GamesCount.Value++;
        var areAdsOwed = entryType == EntryType.Ads && !IsFirstGame(entry) && Advertisements.CountAfterGame > 0;
        if (await TryPlayAsync(entry, entryType, areAdsOwed) is not { } result)
        {
            Player.GamesCount.Value--;
            return;
        }
        if (areAdsOwed && !await Keep(Advertisements.WatchAfterGameAsync()))
        {
            await GiveUpAsync();
            return;
        }
        await HandInAsync(entry, result);
    }

    /// <summary>Empty when the game couldn't be played.</summary>
    async Task<GameResultData?> TryPlayAsync(TournamentEntry entry, EntryType entryType, bool areAdsOwed)
    {
        var (tournament, game) = (entry.Tournament, entry.Tournament.Game);
        var (name, poolSize, startOption) = (tournament.EnglishName(), _profile.Division.PoolSize(), entryType.Lower());
        var request = new GameRequest(game.Type)
        {
            IsFirstGame = IsFirstGame(entry),
            Settings = game.Gameplay,
            IsForAds = areAdsOwed && Advertisements.AreVisible,
            Learned = () => _session.Learn(game),
            Ended = End,
        };
        _session.Analytics.GameStart(tournament.Id, name, tournament.SystemName, startOption, game.Scene, poolSize);
        Open = Open! with { IsSeen = true };
        try
        {
            var result = await Keep(GameHost.PlayAsync(_session, request));
            if (result.Stats is not null)
            {
                _session.Analytics.GameStats(
                    tournament.Id, name, tournament.SystemName, PassId!, game.Name.ToLowerInvariant(), result.Score, poolSize, result.Stats);
                return result;
            }
        }
        catch (Exception error)
        {
            Log.Error($"Cannot load game. Exception: {error}");
        }
        Open = Open! with { IsSeen = false };
        return null;

        void End(uint score)
        {
            Open = Open! with { Score = score };
            _session.Analytics.GameEnd(tournament.Id, name, tournament.SystemName, startOption, PassId!, game.Scene, score, poolSize);
        }
    }

    // The way out

    /// <summary>The score isn't wanted; the server is told until it answers.</summary>
    async Task GiveUpAsync()
    {
        Open = Open! with { Score = null };
        while (await Session.TryAsync(SettleNowAsync) == Outcome.NoAnswer)
            await Keep(_session.Open(new ScoreNotSentScreen(isScoreKept: false)).Closed);
    }

    async Task HandInAsync(TournamentEntry entry, GameResultData result)
    {
        var answer = await CommitAsync(result.Score);
        if (answer is null) return;
        Close();
        if (answer.TrophyRoad is not null) _progress.Apply(answer.TrophyRoad);

        using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
        await Keep(App.Clock.Unscaled.Delay(ServerResultCalculateDelaySeconds));
        var participation = await _store.FetchParticipationAsync(answer.Id);
        _session.Analytics.RoomStart(participation, answer.Division.PoolSize());
        _tournaments.ScorePlaced.Notify(entry);
        _tournaments.ShowResult(participation);
        _isLedOn = Task.FromResult(true);
    }

    /// <summary>Asks until the server has answered; empty when it refuses the score.</summary>
    async Task<ParticipationResponseData?> CommitAsync(uint score)
    {
        while (true)
        {
            try
            {
                using var loading = _session.ShowLoading(LoadingScreenType.ExitTournament);
                return await SendScoreAsync(Open!, score);
            }
            catch (ApiResonseException error) when (IsRefusal(error))
            {
                Open = Open! with { Score = null, IsRefused = true };
                return null;
            }
            catch (Exception)
            {
                // The connection has logged it.
            }
            await Keep(_session.Open(new ScoreNotSentScreen(isScoreKept: true)).Closed);
        }
    }

    Task<ParticipationResponseData> SendScoreAsync(OpenGame open, uint score) => Keep(_session.Server.AskAsync<ParticipationResponseData>(
        "multipass-tournament/commit", new { tournament_id = open.TournamentId, score }, new(open.Key)));

    /// <summary>Tells of a room whose score was handed in before the room was known here.</summary>
    void ReportLater()
    {
        if (_unreportedRoom is not { } id || !_store.Participations.TryGetValue(id, out var room)) return;
        _unreportedRoom = null;
        _session.Analytics.RoomStart(room, room.MatchmakingDivision.PoolSize());
    }

    /// <summary>A player whom the server doesn't know now may keep the score for later.</summary>
    static bool IsRefusal(ApiResonseException error) => error.IsRefusal && !Session.IsIdentityRefused(error);
}
