using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>One period of a leaderboard, with the player's part in it. All times are UTC.</summary>
public sealed class LeaderboardPeriod : IDisposable
{
    public required string id;
    public required Leaderboard leaderboard;

    /// <summary>Names the period on the server; in seconds since 1970.</summary>
    public long startUnixTime;

    public DateTime startTime;
    public DateTime finishTime;
    public uint ownScore;

    /// <summary>From 1; 0 while there is none.</summary>
    public readonly ObservableValue<uint> ownPlace = new();

    /// <summary>The prize of that place.</summary>
    public readonly ObservableValue<Prize> ownPrize = new();

    public uint tryCount;
    public readonly ObservableValue<LeaderboardPeriodState> state = new();

    /// <summary>The winner first; empty until they are loaded.</summary>
    public readonly ObservableValue<Standing[]?> standings = new();

    /// <summary>In words. The ranking of one that is over may take a moment.</summary>
    public string TimeLeft => finishTime <= App.Clock.UtcNow ? Translate("Challenge.Over") : Durations.Short(finishTime - App.Clock.UtcNow);

    public void Dispose()
    {
        ownPlace.Dispose();
        ownPrize.Dispose();
        state.Dispose();
        standings.Dispose();
    }
}
