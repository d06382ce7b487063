/*
 * Gives BlockedAccountScreenEntity the button to which it attaches the contact action.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

public sealed class BlockedAccountScreenView : BaseViewBehaviour
{
    public required Button ContactButton { get; init; }
}
