namespace Velkor.Zentrix.Config;

public enum AdType
{
    Empty = 0,
    Banner = 1,

    /// <summary>A full-screen ad between two screens. The player can close it after a few seconds.</summary>
    Interstitial = 2,

    /// <summary>An ad that gives a reward if it is watched to the end.</summary>
    Rewarded = 3,
}
