namespace Velkor.Zentrix.Ads;

/// <summary>The player left before the end, which costs the score. True: try again.</summary>
sealed class AdsWarningScreen : NoticePopup
{
    // A slip beside the card mustn't give it up.
    public AdsWarningScreen() : base("film", "AdsWarning", MainButton("Universal.TryAgain", "restart"), TextButton("AdsWarning.Close")) => BackButton = null;
}
