namespace Velkor.Zentrix.Config;

public enum AdvertisementType
{
    Empty = 0,
    Banner = 1,

    /// <summary>Comes between two screens; the player may close it soon.</summary>
    Interstitial = 2,

    /// <summary>Has to be watched to its end, for a reward.</summary>
    Rewarded = 3,
}
