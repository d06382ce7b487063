namespace Velkor.Zentrix.Leaderboards;

/// <summary>What a leaderboard's prizes are paid in. Games entered with money count for the first, all others for the second.</summary>
public enum ChallengeType : byte
{
    Cash = 0,
    Gems = 1,
}
