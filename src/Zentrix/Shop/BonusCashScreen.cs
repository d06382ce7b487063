namespace Velkor.Zentrix.Shop;

/// <summary>Explains bonus cash.</summary>
sealed class BonusCashScreen() : MessagePopup(Item("cash-pile", 260), "BonusCash", MainButton("Universal.Understood"));
