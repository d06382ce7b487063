using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Settles each game: reports its result to the server. The game is persisted on this device until the server has confirmed the result, so
/// an interrupted report is retried, even after a restart.
/// </summary>
sealed class GameSettlement : BaseDisposable
{
    const string OpenGameSave = "OPEN_GAME_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly PlayerProgress _progress;
    readonly TournamentStore _store;
    readonly RoomAnalytics _roomAnalytics;
    PendingGame? _game;
    Task _settling = Task.CompletedTask;

    public GameSettlement(Session session, PlayerProfile profile, PlayerProgress progress, TournamentStore store, RoomAnalytics roomAnalytics)
    {
        (_session, _profile, _progress, _store, _roomAnalytics) = (session, profile, progress, store, roomAnalytics);
        _game = session.LocalStorage.Load<PendingGame?>(OpenGameSave, null)?.WithoutPause();
        Own(store.Updated.Subscribe(ReportRoom));
    }

    /// <summary>The last game, until the server has confirmed its result. Null if no game is open.</summary>
    public PendingGame? Game
    {
        get => _game;
        private set => _session.LocalStorage.Save(OpenGameSave, _game = value);
    }

    /// <summary>Starts tracking a new game. Returns the idempotency key for entering it.</summary>
    public IdempotencyKey Enter(string tournamentId)
    {
        Game = new(tournamentId);
        return new(Game.Key);
    }

    public void SetPassId(string id) => Game = Game! with { PassId = id };

    public void Begin(string startOption) => Game = Game! with { IsSeen = true, StartOption = startOption };

    /// <summary>Saves the score of a paused game. Pass null when the game resumes.</summary>
    public void Pause(PausedScore? score) => Game = Game! with { Paused = score };

    public void End(uint score) => Game = Game! with { Score = score, Paused = null, StartOption = null };

    /// <summary>Marks a game that couldn't be opened, so that its entry is refunded.</summary>
    public void MarkUnplayed() => Game = Game! with { IsSeen = false };

    /// <summary>Discards the score, because the player didn't watch the required ads.</summary>
    public void DropScore() => Game = Game! with { Score = null };

    /// <summary>Settles a game that an earlier session or another device has left open.</summary>
    public Task SettleLastAsync()
    {
        if (_profile.Loaded.OpenPass.TournamentId is { Length: > 0 } tournamentId) Game ??= new(tournamentId, IsSeen: true);
        return SettleAsync();
    }

    /// <summary>Settles the last game before the next one starts. Returns false if that fails and the player doesn't retry.</summary>
    public async Task<bool> TrySettleAsync()
    {
        if (!_settling.IsCompleted) using (_session.ShowWaiting()) await WhileAlive(_settling);
        return Game is null || await _session.WithRetryPromptAsync(SettleNowAsync);
    }

    /// <summary>Settles the game while the player waits, with input blocked.</summary>
    public async Task SettleNowAsync()
    {
        using (_session.ShowWaiting()) await SettleAsync();
    }

    /// <summary>Tries once to settle the game in the background. Errors aren't shown.</summary>
    public Task SettleQuietlyAsync()
    {
        if (Game is not null && _settling.IsCompleted) _settling = Session.TryAsync(SettleAsync);
        return _settling;
    }

    /// <summary>Submits the score. Returns null if the server refuses it; the game must then be ended without a score.</summary>
    public async Task<ParticipationResponseData?> SubmitScoreAsync()
    {
        try
        {
            var response = await WhileAlive(_session.Server.RequestAsync<ParticipationResponseData>(
                "multipass-tournament/commit", new { tournament_id = Game!.TournamentId, score = Game.Score }, new(Game.Key)));
            if (!Game.IsReported) _roomAnalytics.ReportLater(Game with { PassId = response.Id });
            Game = null;
            if (response.Level is { } level) Guard.Run(() => _progress.Apply(level));
            return response;
        }
        catch (ApiResonseException error) when (IsRefusal(error))
        {
            Game = Game! with { Score = null, IsRefused = true };
            return null;
        }
    }

    protected override void OnDispose()
    {
        if (Game?.Paused is not null) Game = Game.WithoutPause();
    }

    async Task SettleAsync()
    {
        if (Game?.Score is not null) await SubmitLateScoreAsync();
        if (Game is not null) await StopAsync(Game);
        _store.Update();
    }

    async Task SubmitLateScoreAsync()
    {
        if (await SubmitScoreAsync() is null) return;
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        _session.Open(new LateScoreSubmittedScreen());
    }

    /// <summary>Ends the game without a score, and tells the player whether it was refunded.</summary>
    async Task StopAsync(PendingGame game)
    {
        var outcome = await RequestStopAsync(game);
        // A game that counts with 0 points has a room, too.
        if (!game.IsReported && outcome.ParticipationId is { } participationId) _roomAnalytics.ReportLater(game with { PassId = participationId, StartOption = null });
        Game = null;
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        var isKnownToServer = outcome.TournamentId is not null;
        if (isKnownToServer && !outcome.GivenBack) _session.Open(new GameLostScreen());
        else if (game.IsRefused) _session.Open(new GameRefusedScreen());
        else if (isKnownToServer && game.IsSeen) _session.Open(new GameRefundedScreen());
    }

    /// <summary>Returns <c>default</c> if the server doesn't know the game.</summary>
    async Task<GameStopResponseData> RequestStopAsync(PendingGame game)
    {
        try
        {
            return await WhileAlive(_session.Server.RequestAsync<GameStopResponseData>(
                "multipass-tournament/stop", new { unplayed = !game.IsSeen }, new(game.Key)));
        }
        catch (ApiResonseException error) when (IsRefusal(error))
        {
            // Retrying forever would lock the player out.
            return default;
        }
    }

    /// <summary>If the game's room is loaded, the server has the score, even if its response was lost.</summary>
    void ReportRoom()
    {
        if (Game is { Score: not null, IsReported: false } game && _roomAnalytics.TryReport(game)) Game = game with { IsReported = true };
    }

    /// <summary>An invalid token doesn't count as a refusal: the score is kept and submitted later.</summary>
    static bool IsRefusal(ApiResonseException error) => error.IsRefusal && !Session.IsTokenRejected(error);
}
