namespace Velkor.Zentrix.Shop;

/// <summary>Explains what bonus cash is.</summary>
sealed class BonusCashScreen() : MessagePopup(Item("cash-pile", 260), "BonusCash", MainButton("Universal.Understood"));
