using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>One period of a leaderboard, with the player's part in it. All times are UTC.</summary>
public sealed class LeaderboardPeriod : IDisposable
{
    public required string Id;
    public required Leaderboard Leaderboard;

    /// <summary>Names the period on the server; in seconds since 1970.</summary>
    public long StartUnixTime;

    public DateTime StartTime;
    public DateTime FinishTime;
    public uint OwnScore;

    /// <summary>From 1; 0 while there is none.</summary>
    public readonly ObservableValue<uint> OwnPlace = new();

    /// <summary>The prize of that place.</summary>
    public readonly ObservableValue<Prize> OwnPrize = new();

    public uint TryCount;
    public readonly ObservableValue<LeaderboardPeriodState> State = new();

    /// <summary>The winner first; empty until they are loaded.</summary>
    public readonly ObservableValue<Standing[]?> Standings = new();

    /// <summary>In words. The ranking of one that is over may take a moment.</summary>
    public string TimeLeft => FinishTime <= App.Clock.UtcNow ? Translate("Challenge.Over") : Durations.Short(FinishTime - App.Clock.UtcNow);

    public void Dispose()
    {
        OwnPlace.Dispose();
        OwnPrize.Dispose();
        State.Dispose();
        Standings.Dispose();
    }
}
