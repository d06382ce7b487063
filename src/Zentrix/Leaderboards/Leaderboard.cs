using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>A leaderboard. Each period has a ranking of its own.</summary>
public sealed class Leaderboard
{
    public required string Id;

    /// <summary>A term or plain text. The same applies to the description.</summary>
    public string Name = "";
    public string Description = "";

    /// <summary>The games whose results count.</summary>
    public readonly HashSet<GameType> GameTypes = [];

    /// <summary>The game that represents the leaderboard to players.</summary>
    public GameType MainGame => GameTypes.FirstOrDefault(GameType.None);

    public LeaderboardType Type;
    public PrizeCurrency PrizeCurrency;

    /// <summary>Total of all prizes in one period.</summary>
    public Prize TotalPrize;

    /// <summary>Sorted by place, starting with the winner.</summary>
    public List<PrizeTier> Prizes = [];

    /// <summary>Whether only a player's best score counts. Otherwise, all scores are added up.</summary>
    public bool IsBestScore;
}
