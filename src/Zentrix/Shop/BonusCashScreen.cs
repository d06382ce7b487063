namespace Velkor.Zentrix.Shop;

/// <summary>Says what bonus cash is good for.</summary>
sealed class BonusCashScreen() : MessagePopup(Item("cash-pile", 260), "BonusCash", MainButton("Universal.Understood"));
