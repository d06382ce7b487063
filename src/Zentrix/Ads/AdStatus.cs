namespace Velkor.Zentrix.Ads;

public enum AdStatus : byte
{
    /// <summary>No ad is loaded yet. A later attempt may succeed.</summary>
    NotReady = 0,

    Fail = 1,

    /// <summary>Another ad is already open.</summary>
    WatchInProgress = 2,

    /// <summary>The player closed the ad before the reward.</summary>
    Skip = 3,

    Success = 4,
}
