namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Leads to the gifts.</summary>
sealed class NoGemsScreen()
    : MessagePopup(Item("gems-pile", 300), "NoMoney.Gems", MainButton("NoMoney.Gems.GoTo"), TextButton("Universal.NotNow"));
