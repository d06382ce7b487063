namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Offers the free entry of the same game.</summary>
sealed class PlayFreeScreen()
    : MessagePopup(Item("ticket", 300), "NoMoney.PlayFree", MainButton("NoMoney.PlayFree.Play", "play"), TextButton("Universal.NotNow"));
