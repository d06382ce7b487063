/*
 * Holds the tournament settings of one group. As a struct it has a default with null lists and a
 * limit of 0, which isn't the unlimited value.
 */
namespace Velkor.Zentrix.Config;

public readonly record struct TournamentGroupConfig
{
    public IReadOnlyList<string>? Ids { get; init; }
    public bool IsAdsTournamentsVisible { get; init; }

    /// <summary>A negative value means no limit.</summary>
    public int ActiveParticipationsLimit { get; init; }

    public uint[]? MatchmakingDivisions { get; init; }
}
