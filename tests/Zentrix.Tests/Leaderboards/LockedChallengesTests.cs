/*
 * Tests when PlayerLeaderboards locks a challenge: gem challenges are open, while cash challenges
 * need a rank or a tournament entered for cash.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Leaderboards;

public sealed class LockedChallengesTests
{
    [Theory]
    [InlineData(PrizeCurrency.Cash, 0, 0, true)]
    [InlineData(PrizeCurrency.Cash, 0, 1, false)]
    [InlineData(PrizeCurrency.Cash, 4, 0, false)]
    [InlineData(PrizeCurrency.Gems, 0, 0, false)]
    public void Cash_challenges_stay_open_once_unlocked_by_a_rank_or_a_cash_tournament(PrizeCurrency type, int place, double entryPaid, bool expected)
    {
        using var test = new TestSession();
        var tournaments = TestFeatures.NewTournaments(test);
        using var leaderboards = TestFeatures.NewLeaderboards(test, tournaments);
        var tournament = TestRooms.Tournament();
        // The case's amount is the only thing that varies here; 0 stands for a tournament that
        // cost no cash.
        tournament.EntryCost = new(0, 0, true, 1, [new(entryPaid, 0, 1)]);
        var participations = TestFeatures.ParticipationsOf(tournaments);
        participations.Add("participation", TestRooms.Participation(tournament, played: 1, ownPlace: 1));
        Assert.Equal(expected, IsLocked(place));

        // With the participation gone and the place back at 0, only a remembered unlocking can
        // keep the cash challenge open. In the locked case nothing was remembered, so it stays
        // locked.
        participations.Clear();
        Assert.Equal(expected, IsLocked(place: 0));

        bool IsLocked(int place) => leaderboards.IsLocked(TestRooms.Challenge(type, 9, place, TimeSpan.FromHours(1)), GameType.Blocks);
    }
}
