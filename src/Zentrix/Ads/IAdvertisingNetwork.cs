namespace Velkor.Zentrix.Ads;

public interface IAdvertisingNetwork
{
    /// <summary>Shows an advertisement, or doesn't; either way it tells how that went, on the main thread.</summary>
    void TryShow(AdvertisementType type, Action<AdvertisementShowResult> onComplete);
}
