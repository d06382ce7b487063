namespace Velkor.Zentrix.Tournaments;

/// <summary>The server doesn't accept a game, or its entry; the player has kept what it costs.</summary>
sealed class GameRefusedScreen() : NoticePopup("error", "GameRefused", MainButton("Universal.Continue"));
