namespace Velkor.Zentrix.Sessions;

/// <summary>Tells the player that the data was restored from a backup, so the last minutes may be missing.</summary>
sealed class RestoredDataScreen() : NoticePopup("error", "RestoredData", MainButton("Universal.Continue"));
