namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that the server refused an entry or a score, and that this game costs nothing.</summary>
sealed class GameRefusedScreen() : NoticePopup("error", "GameRefused", MainButton("Universal.Continue"));
