namespace Velkor.Zentrix.Account;

/// <summary>Explains why the player is a new guest. Returns true to sign in.</summary>
sealed class LostAccountScreen() : NoticePopup("error", "LostAccount", MainButton("SignIn.Send", "user"), TextButton("Universal.NotNow"));
