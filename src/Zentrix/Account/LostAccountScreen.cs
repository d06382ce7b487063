namespace Velkor.Zentrix.Account;

/// <summary>Tells why the player is somebody new.</summary>
sealed class LostAccountScreen() : NoticePopup("error", "LostAccount", MainButton("Universal.Continue"));
