namespace Velkor.Zentrix.Config;

public enum AdvertisementType
{
    Empty = 0,
    Banner = 1,

    /// <summary>A full-screen ad between two screens; the player can close it soon.</summary>
    Interstitial = 2,

    /// <summary>Has to be watched to its end, for a reward.</summary>
    Rewarded = 3,
}
