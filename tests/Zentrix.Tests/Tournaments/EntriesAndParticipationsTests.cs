/*
 * Checks the order of participations and the search for a free entry on objects built in memory,
 * without a server or a session. Played builds a participation from an id, a day in January 2030
 * and a state.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;
using static Velkor.Zentrix.Tournaments.ParticipationState;

namespace Zentrix.Tests.Tournaments;

public sealed class EntriesAndParticipationsTests
{
    readonly Tournament _blocks = new() { Id = "blocks", Game = new() { TypeName = "Blocks" } };

    [Fact]
    public void Finished_participations_sort_first_and_older_ones_before_newer_ones()
    {
        Participation[] participations =
            [Played("running", 1, InProgress), Played("late", 3, Results), Played("done", 4, Claimed), Played("early", 2, Results)];

        // The state counts before the day: "done" is the newest but already claimed, and "running"
        // is the oldest but comes last. Only "early" and "late" share a state, so their days
        // decide.
        Assert.Equal(["done", "early", "late", "running"], participations.Order().Select(participation => participation.Id));
    }

    [Fact]
    public void FindFree_returns_only_unlocked_free_entries_of_the_game()
    {
        var locked = new TournamentEntry { Tournament = _blocks, IsFree = true };
        locked.IsLocked.Value = true;
        var free = new TournamentEntry { Tournament = _blocks, IsFree = true };
        TournamentEntry[] entries = [new() { Tournament = _blocks }, locked, free];

        // The first entry isn't free and the second is locked, which leaves the third.
        Assert.Same(free, entries.FindFree(GameType.Blocks));
        Assert.Null(entries.FindFree(GameType.Match3));
    }

    Participation Played(string id, int day, ParticipationState state)
    {
        var participation = new Participation
        {
            Id = id,
            Tournament = _blocks,
            RoomOpenedAt = new(2030, 1, day, 0, 0, 0, DateTimeKind.Utc),
        };
        participation.State.Value = state;
        return participation;
    }
}
