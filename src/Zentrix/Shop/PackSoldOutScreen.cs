namespace Velkor.Zentrix.Shop;

/// <summary>The player has bought a pack before that is sold only once.</summary>
sealed class PackSoldOutScreen() : MessagePopup(Item("chest-open", 300), "PackSoldOut", MainButton("Universal.Understood"));
