using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's part in one room of a tournament. All times are UTC.</summary>
public sealed class Participation : IDisposable, IComparable<Participation>
{
    public required string Id;

    /// <summary>Counts the player's participations in one game, from 1.</summary>
    public uint Number;

    public int PassCount;

    /// <summary>0 when there is none.</summary>
    public uint OwnBestScore;

    /// <summary>From 1; 0 when there is none.</summary>
    public uint OwnBestPlace;

    /// <summary>The prizes of all rows that the player has in the room.</summary>
    public Prize OwnPrize;

    public DateTime CreatedAt;
    public string RoomId = "";

    /// <summary>Which of the tournament's entry options was paid.</summary>
    public uint EntryOptionIndex;

    public DateTime RoomOpenedAt;
    public DateTime RoomClosesAt;

    /// <summary>How many places of the room are taken.</summary>
    public int ParticipantCount;

    /// <summary>All places of the room, the winner first.</summary>
    public Standing[] Standings = [];

    public MatchmakingDivision MatchmakingDivision = new();
    public readonly ObservableValue<ParticipationState> State = new();
    public required Tournament Tournament;

    public void Dispose() => State.Dispose();

    /// <summary>The further along comes first, then the older room; "My games" begins at the other end.</summary>
    public int CompareTo(Participation? other)
    {
        if (other is null) return 1;
        var byState = other.State.Value.CompareTo(State.Value);
        return byState != 0 ? byState : RoomOpenedAt.CompareTo(other.RoomOpenedAt);
    }
}
