using Velkor.Zentrix.Tournaments.Api;

namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>Hands the repository a participation that somebody else has just got from the server.</summary>
public static class CreateOrUpdateMultipassTournamentParticipationFromResponseOperation
{
    public readonly record struct Context(MultipassTournamentParticipationResponseData participationResponseData);

    public sealed class ObservableOperation(MultipassTournamentParticipationResponseData participationResponseData)
        : ObservableOperation<Context, MultipassTournamentParticipationData>(new(participationResponseData));
}
