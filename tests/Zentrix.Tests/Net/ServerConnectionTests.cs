/*
 * Tests ServerConnection against the local game server: retries, time-outs, idempotency keys,
 * rejected tokens and the check for a reachable server. The constructor signs up a guest, and the
 * connection gets the player through a callback that reads _player, so a test can change the
 * identity while a request is under way. Faults are queued per path before a call, and
 * OnlineGame.Await then runs the program until the call has ended. AdsViewed asks the server how
 * often an ad was counted, which shows whether a repeated request took effect twice.
 */
using LocalServer;
using Newtonsoft.Json;
using Velkor.Engine;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;

namespace Zentrix.Tests.Net;

public sealed class ServerConnectionTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly ServerConnection _server;
    /// <summary>
    /// Not readonly, because a test replaces it after a token change and the callback must then
    /// return the new value.
    /// </summary>
    AuthenticationData _player;

    public ServerConnectionTests()
    {
        _player = _online.SignUp().Value!;
        _server = new(_online.Url, () => _player);
    }

    public static TheoryData<Fault> Stalls => [Fault.Hang, Fault.HangInBody];

    [Fact]
    public void Failed_requests_are_tried_three_times_five_seconds_apart()
    {
        // The third attempt succeeds after two pauses of 5 s. The lost response belongs to a
        // request that the server did carry out, so the count of 1 below shows that the repeat was
        // recognized.
        _online.Faults.Next("ads/watch", Fault.Fail, Fault.LoseResponse);
        var start = App.Clock.UnscaledTime;

        _online.Await(WatchAsync());

        Assert.InRange(App.Clock.UnscaledTime - start, 10, 60);
        Assert.Equal(1u, AdsViewed());

        _online.Faults.Next("ads/watch", Fault.Fail, Fault.Fail, Fault.Fail);
        Assert.Throws<DownloadException>(() => _online.Await(WatchAsync()));
    }

    [Theory]
    [InlineData("""{"success": false, "error": {"code": "sold_out", "text": "Too late", "data": {"left":0}}}""", typeof(ApiResonseException))]
    [InlineData("", typeof(ApiResonseException))]
    [InlineData("<html>", typeof(JsonReaderException))]
    [InlineData("""{"success": true, "result": [{"id": 1}, {"id": 2""", typeof(JsonReaderException))]
    public void A_response_that_isnt_a_success_fails_the_call_at_once(string response, Type expected)
    {
        // One response is queued, so a retry would get a normal answer and the expected exception
        // would be missing.
        _online.Faults.Next("ads/watch", Fault.Respond(response));

        var exception = Assert.Throws(expected, () => _online.Await(WatchAsync()));

        // Only the first case carries an error code; for an empty response there are no details to
        // compare.
        if (exception is ApiResonseException { Error: { Code: not null } error })
            Assert.Equal(("sold_out", "Too late", """{"left":0}"""), (error.Code, error.Text, $"{error.Data}"));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("{}", 1)]
    [InlineData("""{"success": true, "resu""", 1)]
    [InlineData("""{"success": false, "error": {"code": "sold_out"}}""", 2)]
    public void Retries_reuse_the_idempotency_key_until_a_valid_response_arrives(string secondResponse, uint timesDone)
    {
        var key = new IdempotencyKey();
        // The first call loses all its three responses, and the second gets secondResponse. After
        // "" or broken JSON the outcome is still unknown, so the key is kept and the ad counts
        // once. The error sold_out is a valid response, so the next call gets a new key and the
        // total is 2.
        _online.Faults.Next("ads/watch", Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse, Fault.Respond(secondResponse));

        Assert.Throws<HttpRequestException>(() => _online.Await(AskAsync()));
        Assert.ThrowsAny<Exception>(() => _online.Await(AskAsync()));
        _online.Await(AskAsync());
        Assert.Equal(timesDone, AdsViewed());

        _online.Await(AskAsync());
        Assert.Equal(timesDone + 1, AdsViewed());

        // The key has to be stored back on each call, because ForRequest returns the key to use:
        // the same one while the outcome is open, a new one after a valid response.
        Task AskAsync() => WatchAsync(key = key.ForRequest("an ad"));
    }

    [Fact]
    public void A_request_repeated_after_a_token_change_takes_effect_only_once()
    {
        var key = new IdempotencyKey();
        _online.Faults.Next("ads/watch", Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        // All three attempts lose their response, so the caller sees a failure although the ad has
        // been counted.
        Assert.Throws<HttpRequestException>(() => _online.Await(WatchAsync(key)));

        // This must be complete before the code is read, because MailedCode can't be parsed until
        // a mail has arrived.
        _online.Await(_server.RequestAsync("profile/bind-email", new { email = "ana@example.com" }));
        var signedIn = _server.RequestAsync<SetEmailCodeResponseData>("profile/confirm-email-bind", new { code = _online.MailedCode, pwd = "secret123" });
        var token = _online.Await(signedIn).Token;
        // This request is retried after its token has become invalid.
        _online.Faults.Next("profile/get-status", Fault.Fail);
        var lateRequest = _server.RequestAsync("profile/get-status");
        // From here on the callback returns the new token, while lateRequest, begun with the old
        // one, is still waiting for its retry.
        _player = new(_player.UserId, token);

        // The same key now comes with another token, and the server must still see it as a repeat,
        // so the count stays at 1.
        _online.Await(WatchAsync(key));
        Assert.Equal(1u, AdsViewed());
        _online.Await(lateRequest);
    }

    [Theory, MemberData(nameof(Stalls))]
    public void A_stalled_response_times_out_and_the_request_is_retried(Fault stall)
    {
        // The short time-out keeps the test quick, as each stalled attempt has to run into it.
        var server = new ServerConnection(_online.Url, () => _player) { Timeout = TimeSpan.FromSeconds(0.3) };

        _online.Faults.Next("ads/watch", stall);
        _online.Await(server.RequestAsync("ads/watch", new { revenue = 0.01 }));

        _online.Faults.Next("ads/watch", stall, stall, stall);
        Assert.Throws<TimeoutException>(() => _online.Await(server.RequestAsync("ads/watch", new { revenue = 0.01 })));
    }

    [Fact]
    public void Each_retry_has_a_longer_timeout()
    {
        var server = new ServerConnection(_online.Url, () => _player) { Timeout = TimeSpan.FromSeconds(0.5) };
        // Each response is held for 700 ms, longer than the initial limit of 500 ms. With an
        // unchanged limit no attempt could succeed, so the call passes only if a later one waits
        // longer.
        _online.Faults.Always("ads/watch", Fault.HoldResponse(() => Task.Delay(700)));
        _online.Await(server.RequestAsync("ads/watch", new { revenue = 0.01 }));
        Assert.Equal(1u, AdsViewed());
    }

    [Fact]
    public void Any_response_counts_as_a_reachable_server()
    {
        // A failure reported by the server still proves that it is there. Only a stopped server
        // gives false.
        _online.Faults.Next("healthcheck", Fault.Fail);
        Assert.True(_online.Await(_server.IsReachableAsync()));
        _online.StopServer();
        Assert.False(_online.Await(_server.IsReachableAsync()));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_rejected_token_is_reported_only_if_it_is_still_the_current_one(bool isReplaced, int timesReported)
    {
        // The user is real and only the token is wrong, so the server rejects the call.
        var player = new AuthenticationData(_player.UserId, "outdated");
        var server = new ServerConnection(_online.Url, () => player);
        var reports = 0;
        server.TokenRejected += () => reports++;

        var call = server.RequestAsync("profile/get-status");
        // The swap must come between starting the call and awaiting it, so that the rejection
        // concerns a token that is no longer current. The call throws either way, but then no
        // report is due, as it would concern a player whose token is valid.
        if (isReplaced) player = _player;

        Assert.Throws<ApiResonseException>(() => _online.Await(call));
        Assert.Equal(timesReported, reports);
    }

    [Fact]
    public void Requests_without_a_signed_in_player_throw()
    {
        var server = new ServerConnection(_online.Url, () => null);
        Assert.Throws<InvalidOperationException>(() => _online.Await(server.RequestAsync("ads/watch")));
    }

    public void Dispose() => _online.Dispose();

    Task WatchAsync(IdempotencyKey? key = null) => _server.RequestAsync("ads/watch", new { revenue = 0.01 }, key);

    uint AdsViewed() => _online.Await(_server.RequestAsync<Profile>("profile/info")).adsViewed;

    sealed record Profile(uint adsViewed);
}
