/*
 * Gives AdsPopupScreenEntity the two buttons whose clicks it turns into a result.
 */
namespace Velkor.Zentrix.Ads.Screens;

public sealed class AdsPopupScreenView : BaseViewBehaviour
{
    public required Button TryAgainButton { get; init; }
    public required Button CloseButton { get; init; }
}
