/*
 * Tests how a new level is announced and how its rewards are claimed on the level road, with a
 * local server behind it. The tests gain levels through PlayerProgressTests.Play, then open the
 * road over the same PlayerProgress and tap its button. Held tasks and server faults stretch the
 * moments between claim, animation and reload, so that their order can be checked. The methods at
 * the end build example screens from invented levels, without asking the server for them.
 */
using System.Numerics;
using LocalServer;
using Velkor.Engine.Drawing;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Progress;

public sealed class LevelRoadTests
{
    [Fact]
    public void A_new_level_is_announced_once_and_leads_to_its_rewards()
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        var progress = TestFeatures.NewProgress(test);
        var road = new LevelRoad(test.Session, progress);
        online.Await(progress.LoadAsync());
        // Nothing was played yet, so there is no level to announce and the call returns false
        // without waiting for a tap.
        Assert.False(online.Await(road.ShowNewLevelAsync()));
        for (var game = 0; game < 5; game++) PlayerProgressTests.Play(online, test, progress);

        // Not awaited here, as the task ends only when the player has left the road; the taps
        // below have to happen while it runs.
        var announcement = road.ShowNewLevelAsync();
        test.Game.Run(1);
        test.Tap("Show me");
        for (var level = 1u; level <= 2; level++)
        {
            test.Game.Run(2);
            test.SaveScreenshot($"level-road-{level}");
            test.Tap("Claim reward");
            // The claimed level alone isn't enough: the next tap would be lost while input is
            // still blocked.
            online.WaitUntil(() => progress.ClaimedLevel.Value == level && !test.InputBlock.Active);
        }
        test.Game.Run(2);
        test.SaveScreenshot("level-road-claimed");
        // Both levels reached are claimed by now, so this tap must change nothing.
        test.Tap("Claim reward");
        test.Game.Run(1);
        Assert.Equal(2u, progress.ClaimedLevel.Value);
        test.Root.Find<LevelRoadScreen>()!.GoBack();
        Assert.True(online.Await(announcement));
        // The same level isn't announced a second time.
        Assert.False(online.Await(road.ShowNewLevelAsync()));
    }

    [Fact]
    public void Claiming_scrolls_to_the_level_and_waits_for_the_reward_animation()
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        var progress = TestFeatures.NewProgress(test);
        // Completed by the test, which thereby decides when the reward animation ends.
        var flight = new TaskCompletionSource();
        Vector2? start = null;
        var road = new LevelRoad(test.Session, progress)
        {
            AnimateRewards = (_, from) =>
            {
                // Remembers where the rewards take off, to check below that this point was visible
                // in the list.
                start = from[0].ScreenRect.Center;
                return flight.Task;
            },
        };
        for (var game = 0; game < 3; game++) PlayerProgressTests.Play(online, test, progress);
        online.Await(progress.LoadAsync());
        road.Show();
        online.Game.Run(2);
        // The animation of the level's progress plays only the first time, so the reward can now be claimed at once.
        road.Show();
        online.Game.Run(0.1);
        var levels = test.Root.Find<ScrollArea>()!;
        // Scrolls away first, so that finding the starting point inside the list proves that the
        // claim scrolled to its level.
        levels.NormalizedPosition = new(0, 1);
        var claim = test.Root.Find<LevelRoadScreen>()!.Node.FindAll<Button>().Single(button => button.Node.Name == "Levels.Claim");
        test.Game.Tap(claim);
        online.WaitUntil(() => start is not null);
        Assert.True(levels.Node.ScreenRect.Contains(start!.Value));
        online.Game.Run(1);
        var rows = test.Root.FindAll<LevelRow>().ToDictionary(row => row.Node.Name!);
        // While the animation is running, the next row must not fill up yet and the button must
        // stay disabled.
        Assert.Equal((0, false), (rows["Level2"].Progress, claim.Interactable));

        flight.SetResult();
        online.Game.Run(1);
        // The numbers agree with 20 points of experience a game and levels costing 40 and 50:
        // three games give 60, of which 20 remain for the second level, and 20 / 50 is 0.4. That
        // level isn't reached, so the button stays disabled.
        Assert.Equal((0.4f, false), (rows["Level2"].Progress, claim.Interactable));
    }

    [Fact]
    public void Reopening_the_screen_during_a_slow_claim_keeps_client_and_server_in_sync()
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        var progress = TestFeatures.NewProgress(test);
        var road = new LevelRoad(test.Session, progress);
        online.Await(progress.LoadAsync());
        for (var game = 0; game < 8; game++) PlayerProgressTests.Play(online, test, progress);
        var gate = new TaskCompletionSource();
        // Holds only the first claim; later ones would be answered at once.
        online.Faults.Next("trophy-road/claim/v2", Fault.HoldResponse(() => gate.Task));

        // Each round opens the road again and presses the button while the first claim is still
        // pending. The waiting screen must be fully visible every time.
        for (var press = 0; press < 3; press++)
        {
            road.Show();
            online.Game.Run(2);
            test.Tap("Claim reward");
            online.Game.Run(0.5);
            Assert.Equal(1, test.Root.Find<WaitingScreen>()!.Node.Get<FadeGroup>()!.Alpha);
        }
        gate.SetResult();
        online.WaitUntil(() => !test.InputBlock.Active);

        // Taken before the reload, which would otherwise hide a difference. The gems and the level
        // the player saw are then compared with those the server reports.
        var (shown, claimed) = (test.Session.Wallet.Gems.Value, progress.ClaimedLevel.Value);
        online.Await(progress.LoadAsync());
        var serverGems = online.Await(PlayerProfile.FetchAsync(test.Session.Server)).Items.Balance!.SoftBalance;
        Assert.Equal((serverGems, progress.ClaimedLevel.Value), (shown, claimed));
    }

    [Fact]
    public void Levels_can_be_claimed_in_a_row_even_if_level_and_balance_cant_be_reloaded()
    {
        using var online = new OnlineGame();
        using var test = new TestSession(online);
        var progress = TestFeatures.NewProgress(test);
        online.Await(progress.LoadAsync());
        for (var game = 0; game < 5; game++) PlayerProgressTests.Play(online, test, progress);
        // These requests never get an answer, so level and balance must be brought up to date from
        // the claim alone.
        foreach (var path in (string[])["trophy-road/info", "profile/info"]) online.Faults.Always(path, Fault.Hang);
        new LevelRoad(test.Session, progress).Show();
        for (var level = 1u; level <= 2; level++)
        {
            var gems = test.Session.Wallet.Gems.Value;
            online.Game.Run(2);
            test.Tap("Claim reward");
            online.WaitUntil(() => test.Session.Wallet.Gems.Value > gems);
            // Input must be free again although the reloads still hang, or the next claim couldn't
            // be tapped.
            Assert.Equal((level, false), (progress.ClaimedLevel.Value, test.InputBlock.Active));
        }
    }

    /// <summary>
    /// Level 3 with 2 claimed leaves one reward open, so the example shows claimed, claimable and
    /// locked levels together.
    /// </summary>
    static LevelRoadScreen Example(TestSession test) => new(test.Session, NewProgress(test, level: 3, claimed: 2)) { ProgressShown = (_, _) => { } };

    static NewLevelScreen NewLevel() => new(12);

    static PlayerProgress NewProgress(TestSession test, uint level, uint claimed)
    {
        var progress = TestFeatures.NewProgress(test);
        // The remainder by 5 varies the rewards: numbers 3 and 8 bring an avatar and tickets, 5
        // and 10 a token and tickets, the others tickets only, such as 30 for number 1. The third
        // value grows from 40 to 130. Integer division picks picture 31 for number 3 and 32 for
        // number 8.
        progress.Apply(new(36, level, claimed, [.. Enumerable.Range(1, 10).Select(number => new PlayerLevelResponseData(
            (uint)number, number == 8, (uint)(30 + 10 * number), (number % 5) switch
            {
                3 => [new("avatar", 1, "", $"https://art.zentrix.game/avatars/{31 + number / 5}.png"), new("ticket", 40, "soft_1", "")],
                0 => [new("token", 0.25, "hard_1", ""), new("ticket", 75, "soft_2", "")],
                _ => [new("ticket", 25 + 5 * number, "soft_1", "")],
            }))]));
        return progress;
    }
}
