namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that the score of an earlier game has now been submitted.</summary>
sealed class LateScoreSubmittedScreen() : NoticePopup("sent", "GameHandedIn", MainButton("Universal.Continue"));
