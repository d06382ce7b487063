/*
 * Runs an authorized API client against the local game server to check retries, error replies,
 * input blocking and idempotency keys. The constructor signs a guest up and puts the identity into
 * the observable that the client was given, so tests start signed in. A test queues faults for a
 * path, starts a call, and lets OnlineGame.Await advance the simulated clock until the call ends.
 * The class itself serves as the input blocker, and _blocks holds the sources that block input at
 * the moment.
 */
using LocalServer;
using Newtonsoft.Json;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Net.Api;
using Velkor.Zentrix.Net.Http;

namespace Zentrix.Tests.Net.Api;

public sealed class ApiClientTests : IDisposable, IInputBlockerService
{
    readonly OnlineGame _game = new();
    readonly PlayerClient _client;
    readonly List<string> _blocks = [];

    public ApiClientTests()
    {
        // Signing up works while the identity is still null, but calls with authorization throw
        // until it is set.
        var identity = new ObservableValue<AuthenticationData?>();
        _client = new(new() { ApiUrl = _game.Url, InputBlockerService = this }, identity);
        var guest = _game.Await(_client.SignUpAsync());
        identity.Value = new(guest.id, guest.token);
    }

    [Fact]
    public void What_the_server_fails_at_is_tried_three_times_five_seconds_apart()
    {
        _game.Faults.Next("ads/watch", Fault.Fail, Fault.LoseReply);
        var start = App.Clock.UnscaledTime;

        _game.Await(_client.WatchAsync());

        // Two failed attempts cause two pauses of 5 s, so at least 10 simulated seconds pass. The
        // upper bound leaves room for the requests themselves.
        Assert.InRange(App.Clock.UnscaledTime - start, 10, 60);
        Assert.Equal(1u, AdsViewed());

        _game.Faults.Next("ads/watch", Fault.Fail, Fault.Fail, Fault.Fail);
        Assert.Throws<DownloadException>(() => _game.Await(_client.WatchAsync()));
    }

    [Theory]
    [InlineData("""{"success": false, "error": {"code": "sold_out", "text": "Too late", "data": {"left":0}}}""", typeof(ApiResonseException))]
    [InlineData("", typeof(ApiResonseException))]
    [InlineData("<html>", typeof(JsonReaderException))]
    public void A_reply_that_isnt_a_success_fails_the_call_at_once_and_frees_the_input(string reply, Type failure)
    {
        // Only one bad reply is queued, so a retry would reach the working server and succeed
        // instead of throwing.
        _game.Faults.Next("ads/watch", Fault.Answer(reply));

        var call = _client.WatchAsync(isBlockInput: true);
        // Input must be blocked as soon as the call has started, before any frame runs.
        Assert.Single(_blocks);
        var thrown = Assert.Throws(failure, () => _game.Await(call));

        Assert.Empty(_blocks);
        if (thrown is ApiResonseException { Error: { code: not null } error })
            Assert.Equal(("sold_out", "Too late", """{"left":0}"""), (error.code, error.text, $"{error.data}"));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("{}", 1)]
    [InlineData("""{"success": true, "resu""", 1)]
    [InlineData("""{"success": false, "error": {"code": "sold_out"}}""", 2)]
    public void What_got_no_answer_is_done_once_however_often_the_player_asks(string secondReply, uint timesDone)
    {
        var key = new IdempotencyKey();
        // The three lost replies use up the attempts of the first call, though the server has
        // counted the ad. The second call gets secondReply. If that is unreadable, the key stays
        // the same and the third call is only a repeat, so the count is 1. A proper refusal such
        // as sold_out settles the key, so the third call counts again, which makes 2.
        _game.Faults.Next("ads/watch", Fault.LoseReply, Fault.LoseReply, Fault.LoseReply, Fault.Answer(secondReply));

        Assert.Throws<HttpRequestException>(() => _game.Await(_client.WatchAsync(key)));
        Assert.ThrowsAny<Exception>(() => _game.Await(_client.WatchAsync(key)));
        _game.Await(_client.WatchAsync(key));
        Assert.Equal(timesDone, AdsViewed());

        // The third call succeeded, so the same key object now stands for a new action.
        _game.Await(_client.WatchAsync(key));
        Assert.Equal(timesDone + 1, AdsViewed());
    }

    [Fact]
    public void Nothing_is_sent_for_nobody()
    {
        var client = new PlayerClient(new() { ApiUrl = _game.Url }, new ObservableValue<AuthenticationData?>());

        Assert.Throws<InvalidOperationException>(() => _game.Await(client.GetProfileAsync()));
        Assert.Throws<ArgumentNullException>("ApiUrl", () => new PlayerClient(new() { ApiUrl = " " }, null!));
    }

    void IInputBlockerService.Increase(string source) => _blocks.Add(source);

    /// <summary>
    /// Fails the test if a source is released that isn't blocking, such as one released twice.
    /// </summary>
    void IInputBlockerService.Decrease(string source) => Assert.True(_blocks.Remove(source));

    public void Dispose() => _game.Dispose();

    uint AdsViewed() => _game.Await(_client.GetProfileAsync()).adsViewed;

    sealed class PlayerClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData) : BaseAuthorizedApiClient(ctx, authData)
    {
        public Task<Guest> SignUpAsync() => PostAndDeserializeToAsync<Guest>("profile/create");
        public Task<Profile> GetProfileAsync() => PostWithAuthAndDeserializeToAsync<Profile>("profile/info");
        public Task WatchAsync(IdempotencyKey? key = null, bool isBlockInput = false) => PostWithAuthAsync("ads/watch", new Watch(), isBlockInput, key);
    }

    sealed record Guest(string id, string token);

    sealed record Profile(uint adsViewed);

    sealed class Watch : BaseAuthorizedRequestData
    {
        public double revenue => 0.01;
    }
}
