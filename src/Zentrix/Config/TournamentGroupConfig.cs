namespace Velkor.Zentrix.Config;

public readonly record struct TournamentGroupConfig
{
    public IReadOnlyList<string>? Ids { get; init; }
    public bool IsAdsTournamentsVisible { get; init; }

    /// <summary>Below 0 there is no limit.</summary>
    public int ActiveParticipationsLimit { get; init; }

    public uint[]? MatchmakingDivisions { get; init; }
}
