using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

public sealed class TournamentResult : CompetitionResult
{
    public required Participation Participation;
}
