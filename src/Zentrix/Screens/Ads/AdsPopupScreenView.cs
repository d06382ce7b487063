using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Ads;

public sealed class AdsPopupScreenView : BaseViewBehaviour
{
    public required Button TryAgainButton { get; init; }
    public required Button CloseButton { get; init; }
}
