namespace Velkor.Zentrix.Ads;

/// <summary>There was nothing to watch. True: try again.</summary>
sealed class NoAdsTryAgainScreen() : NoticePopup("empty-list", "NoAds", MainButton("Universal.TryAgain", "restart"), TextButton("NoAds.Close"));
