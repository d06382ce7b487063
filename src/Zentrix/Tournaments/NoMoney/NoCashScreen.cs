namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Tells the player that they lack cash. Returns true to open the shop.</summary>
sealed class NoCashScreen()
    : MessagePopup(Item("cash-pile", 300), "NoMoney.Cash", MainButton("NoMoney.Cash.GoTo"), TextButton("Universal.NotNow"));
