namespace Velkor.Zentrix.Browser;

public sealed class InAppBrowserScreenView : BaseViewBehaviour
{
    public required Button OpenAgainButton { get; init; }
    public required Button CloseButton { get; init; }
}
