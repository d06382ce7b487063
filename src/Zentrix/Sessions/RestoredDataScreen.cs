namespace Velkor.Zentrix.Sessions;

/// <summary>Tells why the last minutes may be missing.</summary>
sealed class RestoredDataScreen() : NoticePopup("error", "RestoredData", MainButton("Universal.Continue"));
