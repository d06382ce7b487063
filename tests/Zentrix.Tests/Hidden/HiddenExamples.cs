/*
 * Builds screens with sample data, without opening them. Screens that depend on a player or
 * session take them from the given test session; the others need nothing but constants and the
 * shared room examples.
 */
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Hidden;
using Velkor.Zentrix.Hidden.Tours;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Onboarding;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Hidden;

/// <summary>The screens that only developers open, with something in them.</summary>
static class HiddenExamples
{
    static TourStepScreen TourStep() => new("tokens-pile", "Tours.Wallet", "Universal.Continue");

    static DailyQuestScreen DailyQuest() => new(new(RewardItemType.Tokens, 1), "DailyQuest.Reward", "Universal.Play");

    static RunningGameScreen RunningGame() => new(Rooms.Room(Rooms.Tournament(), played: 4, ownPlace: 2));

    /// <summary>
    /// One round in each of three states, claimed, ready and not ready, so that their looks can be
    /// compared side by side.
    /// </summary>
    static RoundsScreen Rounds() => new(
        "Lucky Coin", [new(0, 20, 1, RoomState.CLAIMED), new(1, 20, 1.5f, RoomState.READY_TO_GAME), new(2, 20, 2, RoomState.NOT_READY)]);

    static RoundResultScreen RoundResult(TestSession page)
    {
        // Done first, so that the player has a name when the rows are built.
        Rooms.Name(page.Session.Player);
        // Places count from 1 but GetPrize from 0: place 5, the player's own, gets GetPrize(4).
        return new(page.Session, Enumerable.Range(1, 10).Select(place => (Rooms.Player(place, isOwn: place == 5), Rooms.Tournament().prizes.GetPrize(place - 1))));
    }

    static PlayWhileWaitingScreen PlayWhileWaiting() => new(OnboardingExamples.FreeEntry, new ReactiveTrigger());

    /// <summary>
    /// The place ranges 0, 1, 2 to 4 and 5 to 9 follow each other without a gap.
    /// </summary>
    static RewardsScreen Rewards() => new([
        new(new() { tokens = 10, medals = 15 }, 0, 0), new(new() { tokens = 5, medals = 10 }, 1, 1), new(new() { tokens = 2.5, medals = 5 }, 2, 4), Rooms.Tier(5, 9, gems: 60)]);

    static TournamentTabScreen Tab(TestSession page) => new(page.Session, Rooms.Tournament(), medals: 27);

    /// <summary>
    /// Places 1, 2 and 3 win 3, 2 and 1 tokens, so the rows differ.
    /// </summary>
    static HistoryScreen History(TestSession page) => new(
        [.. Enumerable.Range(1, 3).Select(place => new TournamentResult
        {
            room = Rooms.Room(Rooms.Tournament(), 10, place), name = "Lucky Coin", place = (uint)place, prize = new() { tokens = 4 - place },
        })],
        _ => { }, Boards.NewPermission(page));
}
