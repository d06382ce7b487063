using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Tells the server how a game has ended. Until that is done the game is kept on this device, so whatever breaks its road off,
/// the end is made up for as soon as the server answers, after a restart too.
/// </summary>
sealed class GameSettlement : BaseDisposable
{
    const string OpenGameSave = "OPEN_GAME_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly PlayerProgress _progress;
    readonly TournamentStore _store;
    readonly GameReports _reports;
    UnsettledGame? _game;
    Task _settling = Task.CompletedTask;

    public GameSettlement(Session session, PlayerProfile profile, PlayerProgress progress, TournamentStore store, GameReports reports)
    {
        (_session, _profile, _progress, _store, _reports) = (session, profile, progress, store, reports);
        _game = session.LocalStorage.Load<UnsettledGame?>(OpenGameSave, null)?.WithoutPause();
        Own(store.Updated.Subscribe(ReportRoom));
    }

    /// <summary>Empty when the server knows of all ends.</summary>
    public UnsettledGame? Game
    {
        get => _game;
        private set => _session.LocalStorage.Save(OpenGameSave, _game = value);
    }

    /// <summary>A new game. Returns the wish to enter it.</summary>
    public Wish Enter(string tournamentId)
    {
        Game = new(tournamentId);
        return new(Game.Key);
    }

    public void TakePass(string id) => Game = Game! with { PassId = id };

    public void Begin(string startOption) => Game = Game! with { IsSeen = true, StartOption = startOption };

    /// <summary>Empty when the game goes on.</summary>
    public void Pause(PausedScore? score) => Game = Game! with { Paused = score };

    public void End(uint score) => Game = Game! with { Score = score, Paused = null, StartOption = null };

    /// <summary>The game couldn't be played after all.</summary>
    public void TakeBack() => Game = Game! with { IsSeen = false };

    /// <summary>The player doesn't want to pay for it with an advertisement.</summary>
    public void DropScore() => Game = Game! with { Score = null };

    /// <summary>Ends what an earlier run, or another device, has left open.</summary>
    public Task SettleLastAsync()
    {
        if (_profile.Loaded.OpenPass.TournamentId is { Length: > 0 } elsewhere) Game ??= new(elsewhere, IsSeen: true);
        return SettleAsync();
    }

    /// <summary>For whoever wants to play the next game. False when there is no connection and the player has gone back to the menu.</summary>
    public async Task<bool> TrySettleAsync()
    {
        if (!_settling.IsCompleted) using (_session.ShowWaiting()) await Keep(_settling);
        return Game is null || await _session.AskAsync(SettleNowAsync);
    }

    /// <summary>The player waits for it.</summary>
    public async Task SettleNowAsync()
    {
        using (_session.ShowWaiting()) await SettleAsync();
    }

    /// <summary>Tries it once, and doesn't bother the player when the server doesn't answer.</summary>
    public Task SettleQuietlyAsync()
    {
        if (Game is not null && _settling.IsCompleted) _settling = Session.TryAsync(SettleAsync);
        return _settling;
    }

    /// <summary>Empty when the server refuses the score; then the game is still to be ended without one.</summary>
    public async Task<ParticipationResponseData?> HandInAsync()
    {
        try
        {
            var answer = await Keep(_session.Server.AskAsync<ParticipationResponseData>(
                "multipass-tournament/commit", new { tournament_id = Game!.TournamentId, score = Game.Score }, new(Game.Key)));
            if (!Game.IsReported) _reports.ReportLater(Game with { PassId = answer.Id });
            Game = null;
            if (answer.Level is { } level) Guard.Run(() => _progress.Apply(level));
            return answer;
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
        if (Game?.Score is not null) await HandInLateAsync();
        if (Game is not null) await StopAsync(Game);
        _store.Update();
    }

    async Task HandInLateAsync()
    {
        if (await HandInAsync() is null) return;
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        _session.Open(new GameHandedInScreen());
    }

    /// <summary>Ends the game without a score, and tells the player what became of it.</summary>
    async Task StopAsync(UnsettledGame game)
    {
        var end = await AskForEndAsync(game);
        // A game that is lost has a room, too.
        if (!game.IsReported && end.ParticipationId is { } room) _reports.ReportLater(game with { PassId = room, StartOption = null });
        Game = null;
        await Session.TryAsync(_profile.UpdateBalanceAsync);
        var isKnown = end.TournamentId is not null;
        if (isKnown && !end.GivenBack) _session.Open(new GameLostScreen());
        else if (game.IsRefused) _session.Open(new GameRefusedScreen());
        else if (isKnown && game.IsSeen) _session.Open(new GameGivenBackScreen());
    }

    /// <summary>The answer is empty when the server knows of no such game.</summary>
    async Task<GameStopResponseData> AskForEndAsync(UnsettledGame game)
    {
        try
        {
            return await Keep(_session.Server.AskAsync<GameStopResponseData>(
                "multipass-tournament/stop", new { unplayed = !game.IsSeen }, new(game.Key)));
        }
        catch (ApiResonseException error) when (IsRefusal(error))
        {
            // Asking for ever would keep the player out.
            return default;
        }
    }

    /// <summary>The server may have the score of the open game though its answer got lost.</summary>
    void ReportRoom()
    {
        if (Game is { Score: not null, IsReported: false } open && _reports.TryReport(open)) Game = open with { IsReported = true };
    }

    /// <summary>A player whom the server doesn't know now may keep the score for later.</summary>
    static bool IsRefusal(ApiResonseException error) => error.IsRefusal && !Session.IsIdentityRefused(error);
}
