/*
 * Plays one tournament game against a local server with faults set on chosen request paths, then
 * checks the player's gems and list of played games. The constructor opens a run on a new
 * OnlineGame for each test case; a test starts an entry, and PlayOn carries it forward until the
 * menu or a retry prompt shows. Restart puts a new run for the same player into _run, so a run
 * must not be kept in a local across it. Dispose closes the run before the OnlineGame it was
 * opened on.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Framework.Console;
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
        // Crosses 4 paths, 2 values of isDone and 3 outcomes into 24 cases, so one more path adds
        // 6.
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
        // Set before the start, because the first path to break is the start itself. With isDone
        // the reply is lost, otherwise the request fails.
        _online.Faults.Always($"multipass-tournament/{path}", isDone ? Fault.LoseReply : Fault.Fail);
        _run.Start(GemRush);
        PlayOn();

        if (then == Then.TheServerIsStartedAnew) _online.RestartServer();
        _online.Faults.Clear();
        // The fault is lifted before the program reopens, and nothing is tapped afterwards, so the
        // new run has to settle the game by itself.
        if (then == Then.ThePlayerClosesTheProgram) Restart();
        else if (_run.IsAskedToRetry) PlayOn();

        // Only who closes the program before the round is over has no game.
        var isPlayed = (path, then) != ("start", Then.ThePlayerClosesTheProgram);
        // An expected count of 0 can hold from the outset, so the three minutes that pass below
        // give a late game or payment time to show up.
        _online.Until(() => _run.Played.Count(game => game.state.Value == TournamentParticipationState.Claimed) == (isPlayed ? 1 : 0));
        _online.Await(_run.Tournaments.ClaimAllAsync());
        _online.Pass(minutes: 3);

        Assert.Equal(isPlayed ? 1 : 0, _run.Played.Count());
        // From 1000 gems, a played game with a prize of 80 must leave 1000 - 50 + 80 = 1030; a
        // second fee or prize would shift the sum.
        var expected = isPlayed ? before - Fee + Prize() : before;
        Assert.Equal((expected, expected), _run.Gems);
        Assert.True(_run.IsInMenu);
    }

    [Fact]
    public void A_game_that_the_program_didnt_survive_is_given_back_however_often_that_has_to_be_asked()
    {
        var before = _run.Gems.Held;
        _run.Start(GemRush);
        _online.Until(() => _run.Game is not null);

        // Set only once the game is open, and kept through the restart, so that the reopened
        // program is the one that loses the reply. Asking again must not return the fee twice.
        _online.Faults.Always("multipass-tournament/stop", Fault.LoseReply);
        Restart();
        _online.Faults.Clear();
        _run.Tap("Try again");
        _online.Until(() => _run.Tournaments.Entries.Count > 0);
        Assert.Equal((before, before), _run.Gems);
        Assert.True(_run.Sees("Your last game broke off"));
    }

    [Theory]
    [InlineData("gem-rush", TournamentTheme.BlueTheme)]
    [InlineData("lucky-coin", TournamentTheme.YellowTheme)]
    public void A_game_that_cant_be_played_costs_nothing_not_even_a_free_entry(string tournament, TournamentTheme theme)
    {
        var before = _run.Gems.Held;
        // Games that never open don't count among those that a player may break off.
        foreach (var _ in Enumerable.Range(0, 3))
        {
            _run.Start(_run.Entry(tournament, theme));
            _run.Start(GemRush);
            _online.Until(() => _run.Game is not null);
            Assert.True(_run.Game!.IsFirstGame);
            _run.Game.Close();
            _online.Until(() => _run.IsInMenu);
            // An entry without a timer passes at once; one with a timer has to run out first, or
            // the next round would find it closed.
            _online.Until(() => _run.Entry(tournament, theme).EntryTimerData is not { } timer || timer.AvailableTime.Value <= App.Clock.UtcNow);
        }
        Assert.Equal((before, before), _run.Gems);
        Assert.Empty(_run.Played);
    }

    [Theory]
    [InlineData("start")]
    [InlineData("commit")]
    public void A_refused_game_costs_nothing_and_the_player_is_told(string path)
    {
        var before = _run.Gems.Held;
        // Two answers are queued, hence the two PlayOn calls: the first ends at the retry prompt
        // after the empty answer, the second taps it and meets the refusal.
        _online.Faults.Next($"multipass-tournament/{path}",
            Fault.Answer("{}"), Fault.Answer("""{"success": false, "error": {"code": "tournament_closed", "text": "It is over."}}"""));
        _run.Start(GemRush);
        PlayOn();
        PlayOn();
        _online.Until(() => _run.IsInMenu && _run.Sees("The tournament has changed"));
        Assert.Equal((before, before), _run.Gems);

        _run.Tap("Continue");
        _run.Start(GemRush);
        PlayOn();
        Assert.NotNull(_run.Result);
    }

    [Fact]
    public void Who_cant_pay_is_offered_the_free_entry()
    {
        // GemRush is looked up anew on each read, so the raised fee reaches Start only while Entry
        // returns the same object.
        GemRush.GemsEntryFee = 1_000_000;
        _run.Start(GemRush);
        Assert.True(_run.NoMoney is { AdsTournamentAvailable: true });
        Assert.True(_run.IsInMenu);
    }

    TournamentInfoData GemRush => _run.Entry("gem-rush", TournamentTheme.BlueTheme);

    /// <summary>With the score that <see cref="PlayOn"/> reaches there is always one.</summary>
    uint Prize()
    {
        // Single throws unless exactly one game was played, so this may be called only where a
        // game is expected.
        var prize = _run.Played.Single().ownTotalReward.tickets;
        Assert.NotEqual(0u, prize);
        return prize;
    }

    /// <summary>Goes as far on the road as it leads.</summary>
    void PlayOn(uint score = 20_000)
    {
        // Tapped before the wait, whose condition would otherwise be met at once by the old
        // prompt.
        if (_run.IsAskedToRetry) _run.Tap("Try again");
        _online.Until(() =>
        {
            // The condition acts as well as checks, since the game may open only after some
            // polling.
            if (_run.Game is not null)
            {
                _run.EndRound(score);
                _run.Tap("Submit score");
            }
            return _run.IsAskedToRetry || _run.IsInMenu;
        });
    }

    void Restart()
    {
        // Read before the run is disposed, so that the next one opens for the same player.
        var player = _run.Player;
        _run.Dispose();
        _online.Restart();
        _run = new TournamentRun(_online, player).Open();
    }

    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }
}
