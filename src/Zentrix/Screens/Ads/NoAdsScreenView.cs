using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Ads;

public sealed class NoAdsScreenView : BaseViewBehaviour
{
    public required Button CloseButton { get; init; }
}
