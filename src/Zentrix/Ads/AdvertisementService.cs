namespace Velkor.Zentrix.Ads;

/// <summary>Shows one advertisement at a time, with whichever network the program is made for.</summary>
public sealed class AdvertisementService : BaseDisposable
{
    readonly IAdvertisingNetwork? _network;

    public readonly record struct Ctx
    {
        /// <summary>The network: "iron_source", or anything else for none.</summary>
        public required string source { get; init; }

        public required ReadOnlyObservableValue<string> userId { get; init; }
        public required TestAdScreenView testAdScreen { get; init; }

        /// <summary>Shows the test screen in place of real advertisements.</summary>
        public required ReadOnlyObservableValue<bool> testAd { get; init; }

        public required ReactiveEvent<AdvertisementWatchStats> rewardedAdvertisementOpenedEvent { get; init; }
        public required ReactiveEvent<AdvertisementWatchStats> interstitialAdvertisementOpenedEvent { get; init; }
        public required ReadOnlyObservableValue<bool> soundsDisabled { get; init; }
    }

    public AdvertisementService(Ctx ctx)
    {
        if (ctx.source != "iron_source") return;
        _network = AddUnsafe(new IronSourceAdvertisingNetworkPm(new()
        {
            userId = ctx.userId,
            testAdScreen = ctx.testAdScreen,
            testAd = ctx.testAd,
            rewardedAdvertisementOpenedEvent = ctx.rewardedAdvertisementOpenedEvent,
            interstitialAdvertisementOpenedEvent = ctx.interstitialAdvertisementOpenedEvent,
        }));
    }

    public Task<AdvertisementShowResult> ShowAdvertisementAsync(AdvertisementType type)
    {
        var result = new TaskCompletionSource<AdvertisementShowResult>();
        if (_network is null) result.SetResult(new(AdvertisementShowStatus.FAIL));
        else _network.TryShow(type, result.SetResult);
        return result.Task;
    }
}
