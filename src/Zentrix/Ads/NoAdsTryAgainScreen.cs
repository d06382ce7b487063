namespace Velkor.Zentrix.Ads;

/// <summary>There was nothing to watch, which costs the score. True: try again.</summary>
sealed class NoAdsTryAgainScreen : NoticePopup
{
    // A slip beside the card mustn't give it up.
    public NoAdsTryAgainScreen() : base("empty-list", "NoAds", MainButton("Universal.TryAgain", "restart"), TextButton("NoAds.Close")) => BackButton = null;
}
