namespace Velkor.Zentrix.Ads;

/// <summary>Tells the player that no ad is available now.</summary>
sealed class NoAdsScreen() : NoticePopup("empty-list", "NoAds.Title", "NoAds.LaterMessage", [MainButton("Universal.Understood")]);
