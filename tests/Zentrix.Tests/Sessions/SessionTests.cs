/*
 * Tests a Session against a local server whose responses can be replaced by faults. The tests
 * queue faults for a path, start a request or a loading step, and answer the retry prompt by
 * tapping its text. Await and WaitUntil on the online game keep it going until the task or
 * condition is done. The TestSession is built on the online game and is disposed before it.
 */
using LocalServer;
using Velkor.Engine.Logging;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Sessions;

public sealed class SessionTests : IDisposable
{
    /// <summary>
    /// A well-formed refusal is an answer from the server, so it ends the request without a prompt,
    /// unlike a garbled response.
    /// </summary>
    static readonly Fault Refusal = Fault.Respond("""{"success": false, "error": {"code": "closed"}}""");
    static readonly Fault RejectedToken = Fault.Respond("""{"success": false, "error": {"code": "token_invalid"}}""");

    readonly OnlineGame _online = new();
    readonly TestSession _test;

    public SessionTests()
    {
        _test = new(_online);
    }

    [Fact]
    public void Requests_are_retried_until_the_server_responds_or_the_player_declines()
    {
        // No button is pressed here: a refusal gives null at once, and a prompt would keep the
        // task waiting.
        _online.Faults.Next("profile/info", Refusal);
        Assert.Null(_online.Await(AskAsync()));

        // Two garbled responses need two presses; the third attempt reaches the real server and
        // returns a result.
        _online.Faults.Next("profile/info", Fault.Garbage, Fault.Garbage);
        var retried = AskAsync();
        Press("Try again");
        Press("Try again");
        Assert.NotNull(_online.Await(retried));

        _online.Faults.Next("profile/info", Fault.Garbage);
        var declined = AskAsync();
        Press("Not now");
        Assert.Null(_online.Await(declined));
    }

    [Fact]
    public void The_retry_prompt_says_if_the_disk_is_full()
    {
        _online.Faults.Next("profile/info", Fault.DiskFull);
        var asked = AskAsync();
        _online.WaitUntil(() => _online.Game.Sees("Your disk seems to be full. Free up some space, then try again."));
        Press("Try again");
        Assert.NotNull(_online.Await(asked));
    }

    [Fact]
    public void One_retry_prompt_covers_all_requests_that_failed_together()
    {
        // There is one fault for either request, but only one press. If they had separate prompts,
        // the second request would stay unanswered and WhenAll wouldn't finish.
        _online.Faults.Next("profile/info", Fault.Garbage, Fault.Garbage);
        Task[] asked = [AskAsync(), AskAsync()];
        Press("Try again");
        _online.Await(Task.WhenAll(asked));
    }

    [Fact]
    public void Disposing_the_session_closes_its_retry_prompt()
    {
        _online.Faults.Next("profile/info", Fault.Garbage);
        _ = AskAsync();
        _online.WaitUntil(() => _online.Game.Sees("Try again"));
        _test.Session.Dispose();
        _online.Game.Run(1);
        Assert.False(_online.Game.Sees("Try again"));
    }

    [Fact]
    public void Failed_loading_steps_are_retried_separately_unless_the_token_is_rejected()
    {
        // The first step throws on tries 1 and 2 and succeeds on 3, while the other runs once.
        // Retrying the whole load would give others a higher count.
        var (tries, others) = (0, 0);
        var load = _test.Session.LoadAsync(
            () => ++tries < 3 ? throw new InvalidOperationException("Not yet") : Task.CompletedTask,
            () => Task.FromResult(others++));
        Press("Try again");
        Press("Try again");
        _online.Await(load);
        Assert.Equal((3, 1), (tries, others));

        // A rejected token is thrown to the caller instead of being offered for retry, so nothing
        // is pressed here.
        _online.Faults.Next("profile/info", RejectedToken);
        var rejected = _test.Session.LoadAsync(() => _test.Session.Server.RequestAsync<object>("profile/info"));
        Assert.Throws<ApiResonseException>(() => _online.Await(rejected));
    }

    [Fact]
    public void Errors_in_and_around_requests_are_logged_once()
    {
        var errors = new List<string>();
        // The log event outlives this test, so the handler has to be removed again.
        // Assert.Collection also checks the number of entries, so an error logged twice would fail
        // the test.
        Log.Written += RecordException;
        _online.Faults.Next("profile/info", Fault.Garbage);
        _online.Await(Session.TryAsync(() => _test.Session.Server.RequestAsync<object>("profile/info")));
        _online.Await(Session.TryAsync(() => throw new InvalidOperationException("Broken")));
        Log.Written -= RecordException;
        Assert.Collection(errors, error => Assert.StartsWith("Json", error), error => Assert.Equal("InvalidOperationException: Broken", error));

        void RecordException(string message, string stack, LogLevel level)
        {
            if (level == LogLevel.Exception) errors.Add(message);
        }
    }

    [Fact]
    public void Opening_a_screen_closes_another_one_of_the_same_type()
    {
        // Only the first screen shares its type with the last one opened; the other type in
        // between has to stay open.
        var first = _test.Session.Open(new DeletedAccountScreen());
        var other = _test.Session.Open(new LostAccountScreen());
        var second = _test.Session.Open(new DeletedAccountScreen());
        _test.Game.Frame();
        Assert.Equal((true, false, false), (first.Closed.IsCompleted, other.Closed.IsCompleted, second.Closed.IsCompleted));
    }

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }

    Task<object?> AskAsync() => _test.Session.WithRetryPromptAsync(() => _test.Session.Server.RequestAsync<object>("profile/info"));

    /// <summary>
    /// Waits until the text is visible and lets the game run on before tapping, since a popup that
    /// has just appeared may ignore a tap, as OffersTests shows. The last frame lets the press take
    /// effect.
    /// </summary>
    void Press(string text)
    {
        _online.WaitUntil(() => _test.Game.Sees(text));
        _test.Game.Run(1);
        _test.Tap(text);
        _test.Game.Frame();
    }
}
