namespace Velkor.Zentrix.Tournaments;

/// <summary>A game was broken off after too many others, and counts as it is.</summary>
sealed class GameLostScreen() : NoticePopup("error", "GameLost", MainButton("Universal.Continue"));
