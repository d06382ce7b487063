namespace Velkor.Zentrix.Tournaments;

/// <summary>A game was broken off, and the player has back what it cost.</summary>
sealed class GameGivenBackScreen() : NoticePopup("error", "GameGivenBack", MainButton("Universal.Continue"));
