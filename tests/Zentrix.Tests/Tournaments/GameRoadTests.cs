using LocalServer;
using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

/// <summary>Breaks the road of one tournament game wherever it can break, then counts the player's money.</summary>
public sealed class GameRoadTests : IDisposable
{
    const uint Fee = 50;

    readonly OnlineGame _online = new();
    TournamentRun _run;

    public GameRoadTests() => _run = new TournamentRun(_online).Open();

    public static TheoryData<string, bool, Then> Troubles
    {
        get
        {
            var troubles = new TheoryData<string, bool, Then>();
            foreach (var path in new[] { "start", "commit", "participation/info", "participation/claim" })
                foreach (var isDone in new[] { false, true })
                    foreach (var then in Enum.GetValues<Then>()) troubles.Add(path, isDone, then);
            return troubles;
        }
    }

    public enum Then { TheServerAnswersAgain, TheServerIsStartedAnew, ThePlayerClosesTheProgram }

    [Theory]
    [MemberData(nameof(Troubles))]
    public void The_player_has_the_game_or_the_fee_and_each_prize_once(string path, bool isDone, Then then)
    {
        var before = _run.Gems.Held;
        _online.Faults.Always($"multipass-tournament/{path}", isDone ? Fault.LoseReply : Fault.Fail);
        _run.Start(GemRush);
        PlayOn();

        if (then == Then.TheServerIsStartedAnew) _online.RestartServer();
        _online.Faults.Clear();
        if (then == Then.ThePlayerClosesTheProgram) Restart();
        else if (_run.Retry is not null) PlayOn();

        // Only who closes the program before the score is in has no game.
        var isPlayed = then != Then.ThePlayerClosesTheProgram || path.StartsWith("participation") || (path, isDone) == ("commit", true);
        _online.Until(() => _run.Played.Count(game => game.state.Value == TournamentParticipationState.Claimed) == (isPlayed ? 1 : 0));
        _run.ClaimAll();
        _online.Pass(minutes: 3);

        Assert.Equal(isPlayed ? 1 : 0, _run.Played.Count());
        var expected = isPlayed ? before - Fee + Prize() : before;
        Assert.Equal((expected, expected), _run.Gems);
        Assert.Equal(0, _run.LoadingScreens);
    }

    [Fact]
    public void A_game_that_the_program_didnt_survive_is_given_back_however_often_that_has_to_be_asked()
    {
        var before = _run.Gems.Held;
        _run.Start(GemRush);
        _online.Until(() => _run.Game is not null);

        _online.Faults.Always("multipass-tournament/stop", Fault.LoseReply);
        Restart();
        _online.Faults.Clear();
        _run.TryAgain();
        _online.Until(() => _run.Tournaments.AllTournaments.Count > 0);
        Assert.Equal((before, before), _run.Gems);
    }

    [Theory]
    [InlineData("gem-rush", TournamentTheme.BlueTheme)]
    [InlineData("lucky-coin", TournamentTheme.YellowTheme)]
    public void A_game_that_cant_be_played_costs_nothing_not_even_a_free_entry(string tournament, TournamentTheme theme)
    {
        var before = _run.Gems.Held;
        foreach (var _ in Enumerable.Range(0, 2))
        {
            _run.Start(_run.Entry(tournament, theme));
            _run.Start(GemRush);
            _online.Until(() => _run.Game is not null);
            Assert.True(_run.Game!.TutorialActive);
            _run.EndGame(score: null);
            _online.Until(() => _run.Tournaments.TournamentPass.Value is null && _run.LoadingScreens == 0);
            _online.Until(() => _run.Entry(tournament, theme).EntryTimerData is not { } timer || timer.AvailableTime.Value <= App.Clock.UtcNow);
        }
        Assert.Equal((before, before), _run.Gems);
    }

    [Theory]
    [InlineData("start")]
    [InlineData("commit")]
    public void A_refused_game_costs_nothing_and_the_player_is_told(string path)
    {
        var before = _run.Gems.Held;
        _online.Faults.Next($"multipass-tournament/{path}",
            Fault.Answer("{}"), Fault.Answer("""{"success": false, "error": {"code": "tournament_closed", "text": "It is over."}}"""));
        _run.Start(GemRush);
        PlayOn();
        PlayOn();
        _online.Until(() => _run.Refusals == 1 && _run.Tournaments.TournamentPass.Value is null);
        Assert.Equal((before, before), _run.Gems);

        _run.Start(GemRush);
        PlayOn();
        Assert.NotNull(_run.Result);
    }

    [Fact]
    public void A_free_game_is_paid_with_advertisements_but_never_the_first_one()
    {
        var ad = new AdPlacementConfig(AdPlacementType.interstitial, count: 1, gamesCount: 0);
        _run.Ads.Value = new(beforeGame: ad, default, afterGame: ad);
        DeveloperConsole.Run("ads failure");
        _run.Start(FreeEntry);
        PlayOn();
        Assert.NotNull(_run.Result);

        // Without its advertisement the second one doesn't begin, or doesn't count.
        _run.Start(FreeEntry);
        _online.Game.Run(10);
        Assert.Null(_run.Game);
        _run.Ads.Value = new(default, default, afterGame: ad);
        _run.Start(FreeEntry);
        PlayOn();
        _online.Until(() => _run.Tournaments.TournamentPass.Value is null);
        Assert.Single(_run.Played);
    }

    [Fact]
    public void Who_cant_pay_is_offered_the_free_entry()
    {
        _run.Start(_run.Entry("golden-crown", TournamentTheme.GreenTheme));
        PlayOn(score: 0);

        _run.Start(_run.Entry("golden-crown", TournamentTheme.GreenTheme));
        Assert.True(_run.NoMoney is { AdsTournamentAvailable: true });
        Assert.Null(_run.Tournaments.TournamentPass.Value);
    }

    TournamentInfoData FreeEntry => _run.Entry("sunrise-cup", TournamentTheme.YellowTheme);

    TournamentInfoData GemRush => _run.Entry("gem-rush", TournamentTheme.BlueTheme);

    /// <summary>With the score that <see cref="PlayOn"/> reaches there is always one.</summary>
    uint Prize()
    {
        var prize = _run.Played.Single().ownTotalReward.tickets;
        Assert.NotEqual(0u, prize);
        return prize;
    }

    /// <summary>Goes as far on the road as it leads.</summary>
    void PlayOn(uint score = 20_000)
    {
        if (_run.Retry is not null) _run.TryAgain();
        _online.Until(() =>
        {
            if (_run.Game is not null) _run.EndGame(score);
            return _run.Retry is not null || _run.LoadingScreens == 0;
        });
    }

    void Restart()
    {
        _run.Dispose();
        _online.Restart();
        _run = new TournamentRun(_online).Open();
    }

    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }
}
