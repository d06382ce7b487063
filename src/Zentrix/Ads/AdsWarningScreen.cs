namespace Velkor.Zentrix.Ads;

/// <summary>Warns the player that the score is lost unless the ad is watched to the end. Returns true to retry.</summary>
sealed class AdsWarningScreen : NoticePopup
{
    // No back button: an accidental press beside the popup must not discard the score.
    public AdsWarningScreen() : base("film", "AdsWarning", MainButton("Universal.TryAgain", "restart"), TextButton("AdsWarning.Close")) => BackButton = null;
}
