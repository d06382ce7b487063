using Velkor.Zentrix.Tournaments;

namespace Zentrix.Tests.Tournaments;

/// <summary>Examples of the tournament screens that have no tests of their own.</summary>
static class TournamentExamples
{
    static PrizesScreen Prizes() => new(TestRooms.Tournament(
        "Golden Crown", 10, prizes: [TestRooms.Tier(0, 0, 12), TestRooms.Tier(1, 1, 7.5), TestRooms.Tier(2, 2, 4.5), TestRooms.Tier(3, 4, gems: 250), TestRooms.Tier(5, 9)]));

    static TournamentLockedScreen Locked() => new(TestRooms.Tournament("Golden Crown"));
}
