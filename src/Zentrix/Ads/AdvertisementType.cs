namespace Velkor.Zentrix.Ads;

public enum AdvertisementType : byte
{
    /// <summary>Comes between two screens; the player may close it soon.</summary>
    Interstitial = 0,

    /// <summary>Has to be watched to its end, for a reward.</summary>
    Rewarded = 1,
}
