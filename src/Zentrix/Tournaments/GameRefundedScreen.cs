namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that an abandoned game was refunded.</summary>
sealed class GameRefundedScreen() : NoticePopup("error", "GameGivenBack", MainButton("Universal.Continue"));
