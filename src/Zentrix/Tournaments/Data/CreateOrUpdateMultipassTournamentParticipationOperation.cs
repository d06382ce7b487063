namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>Asks the repository to fetch a participation, be it known or new.</summary>
public static class CreateOrUpdateMultipassTournamentParticipationOperation
{
    public readonly record struct Context(string participationId);

    public sealed class ObservableOperation(string participationId)
        : ObservableOperation<Context, MultipassTournamentParticipationData>(new(participationId));
}
