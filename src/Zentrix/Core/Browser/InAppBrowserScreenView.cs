/*
 * Gives a browser screen's code its two buttons, both of which must be set at creation.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Core.Browser;

public sealed class InAppBrowserScreenView : BaseViewBehaviour
{
    public required Button OpenAgainButton { get; init; }
    public required Button CloseButton { get; init; }
}
