using LocalServer;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Sessions;

public sealed class SessionTests : IDisposable
{
    static readonly Fault Refusal = Fault.Answer("""{"success": false, "error": {"code": "closed"}}""");
    static readonly Fault Stranger = Fault.Answer("""{"success": false, "error": {"code": "token_invalid"}}""");

    readonly OnlineGame _game = new();
    readonly TestSession _page;

    public SessionTests()
    {
        _page = new(_game);
    }

    [Fact]
    public void The_server_is_asked_until_it_answers_or_the_player_has_enough()
    {
        _game.Faults.Next("profile/info", Refusal);
        Assert.Null(_game.Await(AskAsync()));

        _game.Faults.Next("profile/info", Fault.Garbage, Fault.Garbage);
        var patient = AskAsync();
        Press("Try again");
        Press("Try again");
        Assert.NotNull(_game.Await(patient));

        _game.Faults.Next("profile/info", Fault.Garbage);
        var hasty = AskAsync();
        Press("Not now");
        Assert.Null(_game.Await(hasty));
    }

    [Fact]
    public void One_answer_is_enough_for_all_that_failed_at_once()
    {
        _game.Faults.Next("profile/info", Fault.Garbage, Fault.Garbage);
        Task[] asked = [AskAsync(), AskAsync()];
        Press("Try again");
        _game.Await(Task.WhenAll(asked));
    }

    [Fact]
    public void A_question_goes_with_the_player_who_was_asked()
    {
        _game.Faults.Next("profile/info", Fault.Garbage);
        _ = AskAsync();
        _game.WaitUntil(() => _game.Game.Sees("Try again"));
        _page.Session.Dispose();
        _game.Game.Run(1);
        Assert.False(_game.Game.Sees("Try again"));
    }

    [Fact]
    public void Each_step_begins_again_after_a_failure_of_its_own_unless_the_player_is_unknown()
    {
        var (tries, others) = (0, 0);
        var load = _page.Session.LoadAsync(
            () => ++tries < 3 ? throw new InvalidOperationException("Not yet") : Task.CompletedTask,
            () => Task.FromResult(others++));
        Press("Try again");
        Press("Try again");
        _game.Await(load);
        Assert.Equal((3, 1), (tries, others));

        _game.Faults.Next("profile/info", Stranger);
        var stranger = _page.Session.LoadAsync(() => _page.Session.Server.RequestAsync<object>("profile/info"));
        Assert.Throws<ApiResonseException>(() => _game.Await(stranger));
    }

    [Fact]
    public void A_screen_takes_the_place_of_one_of_its_kind()
    {
        var first = _page.Session.Open(new DeletedAccountScreen());
        var other = _page.Session.Open(new LostAccountScreen());
        var second = _page.Session.Open(new DeletedAccountScreen());
        _page.Game.Frame();
        Assert.Equal((true, false, false), (first.Closed.IsCompleted, other.Closed.IsCompleted, second.Closed.IsCompleted));
    }

    public void Dispose()
    {
        _page.Dispose();
        _game.Dispose();
    }

    Task<object?> AskAsync() => _page.Session.WithRetryPromptAsync(() => _page.Session.Server.RequestAsync<object>("profile/info"));

    void Press(string text)
    {
        _game.WaitUntil(() => _page.Game.Sees(text));
        _page.Game.Run(1);
        _page.Tap(text);
        _page.Game.Frame();
    }
}
