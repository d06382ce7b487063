namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that an abandoned game counts with 0 points, because the day's refunds are used up.</summary>
sealed class GameLostScreen() : NoticePopup("error", "GameLost", MainButton("Universal.Continue"));
