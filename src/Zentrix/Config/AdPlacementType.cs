namespace Velkor.Zentrix.Config;

public enum AdPlacementType
{
    empty = 0,
    banner = 1,
    interstitial = 2,
    rewarded = 3,
}
