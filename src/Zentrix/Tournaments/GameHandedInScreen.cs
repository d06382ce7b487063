namespace Velkor.Zentrix.Tournaments;

/// <summary>The score of an earlier run has reached the server only now.</summary>
sealed class GameHandedInScreen() : NoticePopup("sent", "GameHandedIn", MainButton("Universal.Continue"));
