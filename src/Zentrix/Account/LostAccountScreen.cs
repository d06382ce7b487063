namespace Velkor.Zentrix.Account;

/// <summary>Tells why the player is somebody new. True: they sign in.</summary>
sealed class LostAccountScreen() : NoticePopup("error", "LostAccount", MainButton("SignIn.Send", "user"), TextButton("Universal.NotNow"));
