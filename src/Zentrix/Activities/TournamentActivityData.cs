using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities;

public sealed class TournamentActivityData : ActivityData<MultipassTournamentParticipationData>;
