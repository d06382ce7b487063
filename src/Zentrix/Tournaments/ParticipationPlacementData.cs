namespace Velkor.Zentrix.Tournaments;

/// <summary>One place of a room; nobody has taken it yet when the user has no id.</summary>
public record struct ParticipationPlacementData(
    LeaderboardUserData user, RewardData reward, Participation? participation);
