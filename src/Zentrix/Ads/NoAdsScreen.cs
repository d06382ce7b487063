namespace Velkor.Zentrix.Ads;

/// <summary>There was nothing to watch, and trying again is for later.</summary>
sealed class NoAdsScreen() : NoticePopup("empty-list", "NoAds.Title", "NoAds.LaterMessage", [MainButton("Universal.Understood")]);
