namespace Velkor.Zentrix.Ads;

public enum AdvertisementShowStatus : byte
{
    /// <summary>None is loaded yet: asking again later may help.</summary>
    NOT_READY = 0,

    FAIL = 1,

    /// <summary>Another one is on the screen.</summary>
    WATCH_IN_PROGRESS = 2,

    /// <summary>Closed before there was a reward.</summary>
    SKIP = 3,

    SUCCESS = 4,
}
