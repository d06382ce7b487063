using Velkor.Zentrix.Ads;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>The screens around advertisements.</summary>
public sealed class AdsChannels : IDisposable
{
    public ObservableValue<MultipleAdsShowScreenData> multipleAdsShowScreenData { get; } = new();
    public ObservableCommand showMultipleAdsShowScreenCommand { get; } = new();
    public ObservableCommand closeMultipleAdsShowScreenCommand { get; } = new();
    public ObservableCommand manuallyCloseMultipleAdsShowScreenCommand { get; } = new();
    public ObservableCommand showNoAdsScreenCommand { get; } = new();
    public ReactiveEvent<Action<AdsPopupScreenResult>> showNoAdsScreenWithRetryEvent { get; } = new();
    public ReactiveEvent<Action<AdsPopupScreenResult>> showWarningAdsScreenWithRetryEvent { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
