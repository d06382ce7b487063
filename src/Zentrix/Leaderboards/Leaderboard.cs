using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>A leaderboard as the server describes it; it ranks players anew in each of its periods.</summary>
public sealed class Leaderboard
{
    public required string Id;

    /// <summary>A term or plain text, as is the description.</summary>
    public string Name = "";
    public string Description = "";

    /// <summary>The games whose results count.</summary>
    public readonly HashSet<GameType> GameTypes = [];

    /// <summary>The game that represents the leaderboard to players.</summary>
    public GameType MainGame => GameTypes.FirstOrDefault(GameType.None);

    public LeaderboardType Type;
    public PrizeCurrency PrizeCurrency;

    /// <summary>All that is won in one period.</summary>
    public Prize TotalPrize;

    /// <summary>In the order of the places.</summary>
    public List<PrizeTier> Prizes = [];

    /// <summary>Only a player's best game counts; otherwise all are added up.</summary>
    public bool IsBestScore;
}
