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
    public void Requests_are_retried_until_the_server_replies_or_the_player_declines()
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
    public void One_retry_prompt_covers_all_requests_that_failed_together()
    {
        _game.Faults.Next("profile/info", Fault.Garbage, Fault.Garbage);
        Task[] asked = [AskAsync(), AskAsync()];
        Press("Try again");
        _game.Await(Task.WhenAll(asked));
    }

    [Fact]
    public void Disposing_the_session_closes_its_retry_prompt()
    {
        _game.Faults.Next("profile/info", Fault.Garbage);
        _ = AskAsync();
        _game.WaitUntil(() => _game.Game.Sees("Try again"));
        _page.Session.Dispose();
        _game.Game.Run(1);
        Assert.False(_game.Game.Sees("Try again"));
    }

    [Fact]
    public void Failed_loading_steps_are_retried_separately_unless_the_token_is_rejected()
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
    public void Opening_a_screen_closes_another_one_of_the_same_type()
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
