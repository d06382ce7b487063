namespace Velkor.Zentrix.Shop;

/// <summary>Tells the player that they already own a pack that is sold only once.</summary>
sealed class PackSoldOutScreen() : MessagePopup(Item("chest-open", 300), "PackSoldOut", MainButton("Universal.Understood"));
