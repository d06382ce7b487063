/*
 * Gives MandatoryUpdateScreenEntity the button that leads to the store.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

public sealed class MandatoryUpdateScreenView : BaseViewBehaviour
{
    public required Button UpdateButton { get; init; }
}
