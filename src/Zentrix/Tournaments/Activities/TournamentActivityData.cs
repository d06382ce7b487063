using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Activities;

/// <summary>
/// Ties a finished activity to the tournament participation behind it.
/// </summary>
public sealed class TournamentActivityData : ActivityData<MultipassTournamentParticipationData>;
