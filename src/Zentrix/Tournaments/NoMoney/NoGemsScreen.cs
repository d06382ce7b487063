namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Tells the player that they lack gems. Returns true to open the gifts.</summary>
sealed class NoGemsScreen()
    : MessagePopup(Item("gems-pile", 300), "NoMoney.Gems", MainButton("NoMoney.Gems.GoTo"), TextButton("Universal.NotNow"));
