using Velkor.Zentrix.Tournaments;

namespace Zentrix.Tests.Tournaments;

/// <summary>A screen that only shows: its picture is all there is to check.</summary>
static class TournamentExamples
{
    static PrizesScreen Prizes() => new(Rooms.Tournament(
        "Golden Crown", 10, prizes: [Rooms.Tier(0, 0, 12), Rooms.Tier(1, 1, 7.5), Rooms.Tier(2, 2, 4.5), Rooms.Tier(3, 4, gems: 250), Rooms.Tier(5, 9)]));
}
