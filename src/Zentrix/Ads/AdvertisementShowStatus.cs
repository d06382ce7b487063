namespace Velkor.Zentrix.Ads;

public enum AdvertisementShowStatus : byte
{
    /// <summary>None is loaded yet: asking again later may help.</summary>
    NotReady = 0,

    Fail = 1,

    /// <summary>Another one is on the screen.</summary>
    WatchInProgress = 2,

    /// <summary>Closed before there was a reward.</summary>
    Skip = 3,

    Success = 4,
}
