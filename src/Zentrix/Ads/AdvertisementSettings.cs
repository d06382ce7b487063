namespace Velkor.Zentrix.Ads;

/// <summary>In seconds.</summary>
public sealed class AdvertisementSettings
{
    public float AdRequestDelay { get; init; } = 1;
    public float AdRequestTimerInterval { get; init; } = 3;
    public float AdMandatoryWaitingTime { get; init; } = 15;
}
