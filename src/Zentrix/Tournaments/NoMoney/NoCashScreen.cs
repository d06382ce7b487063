namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Leads to the shop.</summary>
sealed class NoCashScreen()
    : MessagePopup(Item("cash-pile", 300), "NoMoney.Cash", MainButton("NoMoney.Cash.GoTo"), TextButton("Universal.NotNow"));
