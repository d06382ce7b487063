/*
 * Tests the HTTP layers below the API client: time-outs, retries, the connection check and the
 * building of queries. Apart from the query test, they use the local server of OnlineGame, with
 * faults queued per path and Await running the program until the task ends.
 */
using LocalServer;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Net.Http;

namespace Zentrix.Tests.Net.Http;

public sealed class TransportTests : IDisposable
{
    readonly OnlineGame _game = new();

    public static TheoryData<Fault> Stalls => [Fault.Hang, Fault.HangInBody];

    [Theory, MemberData(nameof(Stalls))]
    public void A_reply_that_stalls_ends_with_the_time_out_of_the_attempt(Fault stall)
    {
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(1) };
        // This sender makes two attempts per call, so one stall is survived and two stalls end in
        // a TimeoutException.
        var http = new SerializationHttpClient(new HttpIo(client, () => new HttpRetriableSender(new HttpSender(), 2, 5)));
        var reply = new Dictionary<string, object>();
        var post = new SerializationHttpClient.Parameters<object> { url = _game.Url + "config/global" };

        _game.Faults.Next("config/global", stall, Fault.Answer("""{"a": 1}"""));
        _game.Await(http.PostAndDeserializeTo(reply, post));
        Assert.Equal(["a"], reply.Keys);

        _game.Faults.Next("config/global", stall, stall);
        Assert.Throws<TimeoutException>(() => _game.Await(http.PostAndDeserializeTo(reply, post)));
    }

    [Fact]
    public void The_server_is_there_whatever_it_answers()
    {
        using var check = new ReactiveEvent<Action<bool>?>();
        using var checker = new InternetConnectionCheckerPm(new() { ApiUrl = _game.Url, CheckInternetConnectionEvent = check });
        _game.Faults.Next("healthcheck", Fault.Fail);

        Assert.True(Check());
        _game.StopServer();
        Assert.False(Check());

        // Asks through the event and waits for the checker to call back. SetResult throws if it is
        // called a second time, so each question may be answered only once.
        bool Check()
        {
            var answer = new TaskCompletionSource<bool>();
            check.Notify(answer.SetResult);
            return _game.Await(answer.Task);
        }
    }

    [Fact]
    public void The_simple_client_tries_again_at_once_and_gives_up_silently()
    {
        var http = new SerializationEngineWebClient(new(maxTries: 2));
        var reply = new Dictionary<string, object>();
        var post = new SerializationHttpClient.Parameters<object> { url = _game.Url + "config/global" };
        // With two tries per call, the first call uses up two failures and leaves the reply empty
        // without throwing. The second call meets the third failure and then gets the answer.
        _game.Faults.Next("config/global", Fault.Fail, Fault.Fail, Fault.Fail, Fault.Answer("""{"a": 1}"""));

        _game.Await(http.PostAndDeserializeTo(reply, post));
        Assert.Empty(reply);
        _game.Await(http.PostAndDeserializeTo(reply, post));
        Assert.Equal(["a"], reply.Keys);
    }

    [Fact]
    public void A_query_keeps_what_its_values_hold()
    {
        var address = new QueryUriBuilder("https://example.com/find?old=1").AddQueryParameter("a", "x y").AddQueryParameter("b", "1&2");

        // The old query is replaced, not extended. The space and the ampersand within values are
        // escaped, so "1&2" remains one value.
        Assert.Equal("https://example.com/find?a=x%20y&b=1%262", address.Uri.AbsoluteUri);
    }

    public void Dispose() => _game.Dispose();
}
