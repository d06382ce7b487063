namespace Velkor.Zentrix.Account;

/// <summary>Says goodbye after the player has removed the account.</summary>
sealed class DeletedAccountScreen() : NoticePopup("sent", "DeletedAccount", MainButton("Universal.Continue"));
