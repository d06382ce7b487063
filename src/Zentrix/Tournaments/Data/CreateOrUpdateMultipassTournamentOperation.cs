namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>Asks the repository to fetch a tournament, be it known or new.</summary>
public static class CreateOrUpdateMultipassTournamentOperation
{
    public readonly record struct Context(string tournamentId);

    public sealed class ObservableOperation(string tournamentId)
        : ObservableOperation<Context, MultipassTournamentData>(new(tournamentId));
}
