/*
 * Tests that PlayerProgress counts experience and pays each level once, even when claims or
 * reloads are lost, refused or late. Every test loads the progress first, since claims build on
 * it, then plays games and claims with ClaimNext or through the retry dialog. Server, session and
 * progress are created for each test and depend on one another in this order. Play is shared with
 * the tests of the level road.
 */
using LocalServer;
using Velkor.Zentrix.Progress;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Progress;

public sealed class PlayerProgressTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly PlayerProgress _progress;

    public PlayerProgressTests()
    {
        _test = new(_online);
        _progress = TestFeatures.NewProgress(_test);
    }

    [Fact]
    public void Games_raise_the_level_and_each_level_pays_once_despite_lost_responses()
    {
        _online.Await(_progress.LoadAsync());
        Assert.Equal((50, 0u, 0u), (_progress.Levels.Count, _progress.CurrentLevel.Value, _progress.CurrentExp.Value));
        for (var game = 0; game < 8; game++) Play(_online, _test, _progress);
        // Eight games leave 10 points beyond level 3. The percentage of 100 / 7 means that the
        // next level takes 70, as 10 / 70 is one seventh.
        Assert.Equal((3u, 10u, 100f / 7), (_progress.CurrentLevel.Value, _progress.CurrentExp.Value, _progress.CurrentExpPercent.Value));

        var gems = _test.Session.Wallet.Gems;
        // Only the response is lost, so the claim has to be repeated without paying the level
        // twice.
        _online.Faults.Next("trophy-road/claim/v2", Fault.LoseResponse);
        var won = ClaimNext();
        Assert.Equal((1u, RewardItemType.Gems), (_progress.ClaimedLevel.Value, Assert.Single(won).Type));
        var afterOne = gems.Value;
        // The balance grows by exactly the amount of the second claim, so nothing from the first
        // is added late.
        Assert.Equal(afterOne + ClaimNext()[0].Amount, gems.Value);

        // The third level brings an avatar. It must come first in the inventory and be found by
        // its id, but not be among the free ones.
        var avatar = ClaimNext().Single(reward => reward.Type == RewardItemType.Avatar).Id;
        _online.WaitUntil(() => _test.Session.Player.Inventory.UnlockedAvatars[0] == avatar);
        Assert.NotNull(_online.Await(_test.Session.Avatars.FindAsync(avatar)));
        Assert.DoesNotContain(avatar, _test.Session.Avatars.Free);
    }

    [Fact]
    public void After_an_abandoned_claim_the_next_one_pays_the_next_level()
    {
        _online.Await(_progress.LoadAsync());
        for (var game = 0; game < 8; game++) Play(_online, _test, _progress);
        // Used up in this order: the first claim loses its response, and two more attempts fail,
        // after which the player is asked. The server has paid level 1 although the client gave
        // up, so the next claim pays level 2.
        _online.Faults.Next("trophy-road/claim/v2", Fault.LoseResponse, Fault.Fail, Fault.Fail);
        var lost = _progress.ClaimNextAsync();
        _online.WaitUntil(() => _test.Game.Sees("Not now"));
        _online.Game.Run(1);
        _test.Tap("Not now");
        Assert.Empty(_online.Await(lost));

        Assert.NotEmpty(ClaimNext());
        _online.Await(_progress.LoadAsync());
        Assert.Equal(2u, _progress.ClaimedLevel.Value);
    }

    [Fact]
    public void A_refused_claim_pays_nothing_and_reloads_the_actual_level()
    {
        _online.Await(_progress.LoadAsync());
        // Makes the client believe in level 5 with 2 claimed, while the server knows of no game at
        // all. The claim is therefore refused, and the reload must bring both values back to 0.
        _progress.Apply(new(0, 5, 2, null));
        var refused = _progress.ClaimNextAsync();
        _online.WaitUntil(() => _test.Game.Sees("Not now"));
        _online.Game.Run(1);
        _test.Tap("Not now");
        Assert.Empty(_online.Await(refused));
        Assert.Equal((0u, 0u), (_progress.CurrentLevel.Value, _progress.ClaimedLevel.Value));
    }

    [Fact]
    public void A_refused_claim_can_be_retried_even_if_the_reload_is_slow()
    {
        _online.Await(_progress.LoadAsync());
        for (var game = 0; game < 5; game++) Play(_online, _test, _progress);
        var gate = new TaskCompletionSource();
        _online.Faults.Next("trophy-road/claim/v2", Fault.Respond("""{"success": false, "error": {"code": "maintenance"}}"""));
        // Holds the reload that follows the refusal, to show that the retry doesn't wait for it.
        _online.Faults.Next("trophy-road/info", Fault.HoldResponse(() => gate.Task));
        var claim = _progress.ClaimNextAsync();
        // Input is released while the reload is still held, so the dialog can be tapped.
        _online.WaitUntil(() => !_test.InputBlock.Active);
        _online.Game.Run(1);
        _test.Tap("Try again");
        gate.SetResult();
        Assert.Single(_online.Await(claim));
        Assert.Equal(1u, _progress.ClaimedLevel.Value);
    }

    [Fact]
    public void A_late_response_doesnt_undo_a_claim()
    {
        _online.Await(_progress.LoadAsync());
        for (var game = 0; game < 3; game++) Play(_online, _test, _progress);
        var (gate, isRequested) = (new TaskCompletionSource(), false);
        _online.Faults.Next("trophy-road/info", Fault.HoldResponse(() =>
        {
            isRequested = true;
            return gate.Task;
        }));
        var lateResponse = _progress.LoadAsync();
        // Makes sure that the load was requested before the claim starts; otherwise its response
        // wouldn't be outdated.
        _online.WaitUntil(() => isRequested);
        ClaimNext();
        gate.SetResult();
        _online.Await(lateResponse);
        // The held response must not set the claimed level back to 0.
        Assert.Equal(1u, _progress.ClaimedLevel.Value);
    }

    IReadOnlyList<RewardItem> ClaimNext() => _online.Await(_progress.ClaimNextAsync());

    /// <summary>
    /// Plays one tournament game with 1000 points and applies the level data from its response, as
    /// no reload follows. The response must contain a level.
    /// </summary>
    internal static void Play(OnlineGame online, TestSession test, PlayerProgress progress) =>
        progress.Apply(TestFeatures.Play(online, test, "sunrise-cup", 1000).Level!);

    public void Dispose()
    {
        // Goes against the order of creation: the progress uses the session, and the session uses
        // the server.
        _progress.Dispose();
        _test.Dispose();
        _online.Dispose();
    }
}
