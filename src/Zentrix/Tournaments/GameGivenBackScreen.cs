namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that an abandoned game was refunded.</summary>
sealed class GameGivenBackScreen() : NoticePopup("error", "GameGivenBack", MainButton("Universal.Continue"));
