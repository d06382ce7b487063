namespace Velkor.Zentrix.Ads;

/// <summary>The player left before the end. True: try again.</summary>
sealed class AdsWarningScreen() : NoticePopup("film", "AdsWarning", MainButton("Universal.TryAgain", "restart"), TextButton("AdsWarning.Close"));
