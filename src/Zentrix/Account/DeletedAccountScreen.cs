namespace Velkor.Zentrix.Account;

/// <summary>Confirms that the account was deleted.</summary>
sealed class DeletedAccountScreen() : NoticePopup("sent", "DeletedAccount", MainButton("Universal.Continue"));
