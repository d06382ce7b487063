namespace Velkor.Zentrix.Config;

public enum AdPlacementType
{
    Empty = 0,
    Banner = 1,
    Interstitial = 2,
    Rewarded = 3,
}
