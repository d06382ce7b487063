namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>Explains why there is no result yet.</summary>
sealed class WaitingHelpScreen()
    : MessagePopup(Illustration("notifications"), "TournamentWaiting.HelpTitle", "TournamentWaiting.HelpMessage", [MainButton("Universal.Understood")]);
