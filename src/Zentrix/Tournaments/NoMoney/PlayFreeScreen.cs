namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Offers a free entry to the same game. Returns true if the player accepts it.</summary>
sealed class PlayFreeScreen()
    : MessagePopup(Item("ticket", 300), "NoMoney.PlayFree", MainButton("NoMoney.PlayFree.Play", "play"), TextButton("Universal.NotNow"));
