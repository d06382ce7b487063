/*
 * Gives NoAdsScreenEntity the button that closes the popup.
 */
namespace Velkor.Zentrix.Ads.Screens;

public sealed class NoAdsScreenView : BaseViewBehaviour
{
    public required Button CloseButton { get; init; }
}
