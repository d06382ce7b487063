using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>A leaderboard as the server describes it; it ranks players anew in each of its periods.</summary>
public sealed class Leaderboard
{
    public required string id;

    /// <summary>A term or plain text, as is the description.</summary>
    public string name = "";
    public string description = "";

    /// <summary>The games whose results count.</summary>
    public readonly HashSet<GameType> gameTypes = [];

    /// <summary>The one that names it to players.</summary>
    public GameType MainGame => gameTypes.FirstOrDefault(GameType.None);

    public LeaderboardType type;
    public ChallengeType challengeType;

    /// <summary>All that is won in one period.</summary>
    public Prize totalPrize;

    /// <summary>In the order of the places.</summary>
    public List<PrizeTier> prizes = [];

    /// <summary>Only a player's best game counts; otherwise all are added up.</summary>
    public bool isBestScore;
}
