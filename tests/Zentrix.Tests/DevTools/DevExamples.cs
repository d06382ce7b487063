using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.DevTools;
using Velkor.Zentrix.DevTools.Tutorials;
using Velkor.Zentrix.Progress;
using Zentrix.Tests.Onboarding;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.DevTools;

/// <summary>Examples of the screens that only developers can open.</summary>
static class DevExamples
{
    static MenuTutorialScreen MenuTutorial() => new("cash-pile", "Tutorials.Wallet", "Universal.Continue");

    static DailyQuestScreen DailyQuest() => new(new(RewardItemType.Cash, 1), "DailyQuest.Reward", "Universal.Play");

    static RunningGameScreen RunningGame() => new(TestRooms.Participation(TestRooms.Tournament(), played: 4, ownPlace: 2));

    static RoundsScreen Rounds() => new(
        "Lucky Coin", [new(0, 20, 1, RoundState.Claimed), new(1, 20, 1.5f, RoundState.ReadyToGame), new(2, 20, 2, RoundState.NotReady)]);

    static RoundResultScreen RoundResult(TestSession test)
    {
        TestRooms.Name(test.Session.Player);
        return new(test.Session, TestRooms.Participation(TestRooms.Tournament(), played: 10, ownPlace: 5).Standings);
    }

    static PlayWhileWaitingScreen PlayWhileWaiting() => new(OnboardingExamples.FreeEntry, new ReactiveTrigger());

    static RewardsScreen Rewards() => new([
        new(new() { Cash = 10, Medals = 15 }, 0, 0), new(new() { Cash = 5, Medals = 10 }, 1, 1), new(new() { Cash = 2.5, Medals = 5 }, 2, 4), TestRooms.Tier(5, 9, gems: 60)]);

    static TournamentTabScreen Tab(TestSession test) => new(test.Session, TestRooms.Tournament(), medals: 27);

    static HistoryScreen History(TestSession test) => new(
        [.. Enumerable.Range(1, 3).Select(place => new TournamentResult
        {
            Participation = TestRooms.Participation(TestRooms.Tournament(), 10, place), Name = "Lucky Coin", Place = (uint)place, Prize = new() { Cash = 4 - place },
        })],
        _ => { }, TestFeatures.NewPermission(test));
}
