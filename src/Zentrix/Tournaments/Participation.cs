using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's part in one room of a tournament. All times are UTC.</summary>
public sealed class Participation : IDisposable, IComparable<Participation>
{
    public required string id;

    /// <summary>Counts the player's participations in one game, from 1.</summary>
    public uint number;

    public int passCount;

    /// <summary>0 when there is none.</summary>
    public uint ownBestScore;

    /// <summary>From 1; 0 when there is none.</summary>
    public uint ownBestPlace;

    /// <summary>The prizes of all rows that the player has in the room.</summary>
    public Prize ownPrize;

    public DateTime createDateTime;
    public string roomId = "";

    /// <summary>Which of the tournament's entry options was paid.</summary>
    public uint entryOptionIndex;

    public DateTime roomCreateDateTime;
    public DateTime roomCloseDateTime;

    /// <summary>How many places of the room are taken.</summary>
    public int participantCount;

    /// <summary>All places of the room, the winner first.</summary>
    public Standing[] standings = [];

    public MatchmakingDivision matchmakingDivision = new();
    public readonly ObservableValue<ParticipationState> state = new();
    public required Tournament tournament;

    public void Dispose() => state.Dispose();

    /// <summary>The further along comes first, then the older room; "My games" begins at the other end.</summary>
    public int CompareTo(Participation? other)
    {
        if (other is null) return 1;
        var byState = other.state.Value.CompareTo(state.Value);
        return byState != 0 ? byState : roomCreateDateTime.CompareTo(other.roomCreateDateTime);
    }
}
