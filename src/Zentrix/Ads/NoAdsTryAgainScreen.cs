namespace Velkor.Zentrix.Ads;

/// <summary>Tells the player that no ad is available. Without one, the score isn't submitted. Returns true to retry.</summary>
sealed class NoAdsTryAgainScreen : NoticePopup
{
    // No back button: an accidental press beside the popup must not discard the score.
    public NoAdsTryAgainScreen() : base("empty-list", "NoAds", MainButton("Universal.TryAgain", "restart"), TextButton("NoAds.Close")) => BackButton = null;
}
