namespace Velkor.Zentrix.Tournaments;

/// <summary>Warns the player that abandoned games now count with 0 points. Returns true if the player wants to play anyway.</summary>
sealed class AbandonWarningScreen() : NoticePopup("error", "NoFreeStops", MainButton("Universal.Continue"), TextButton("Universal.NotNow"));
