using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Leaderboards;

public sealed class LockedChallengesTests
{
    [Theory]
    [InlineData(ChallengeType.Cash, 0, 0, true)]
    [InlineData(ChallengeType.Cash, 0, 1, false)]
    [InlineData(ChallengeType.Cash, 4, 0, false)]
    [InlineData(ChallengeType.Gems, 0, 0, false)]
    public void Challenges_about_money_open_for_good_with_the_first_entry_paid_in_money(ChallengeType type, int place, double entryPaid, bool expected)
    {
        using var page = new TestSession();
        var tournaments = Boards.NewTournaments(page);
        using var leaderboards = Boards.NewLeaderboards(page, tournaments);
        var tournament = Rooms.Tournament();
        tournament.EntryCost = new(0, 0, true, 1, [new(entryPaid, 0, 1)]);
        var rooms = Boards.RoomsOf(tournaments);
        rooms.Add("room", Rooms.Room(tournament, played: 1, ownPlace: 1));
        Assert.Equal(expected, IsLocked(place));

        rooms.Clear();
        Assert.Equal(expected, IsLocked(place: 0));

        bool IsLocked(int place) => leaderboards.IsLocked(Rooms.Challenge(type, 9, place, TimeSpan.FromHours(1)), GameType.Blocks);
    }
}
