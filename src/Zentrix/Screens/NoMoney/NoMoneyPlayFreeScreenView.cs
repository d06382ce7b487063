/*
 * Exposes the play-free and close buttons and attaches no handlers to them itself.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.NoMoney;

public sealed class NoMoneyPlayFreeScreenView : BaseViewBehaviour
{
    public required Button PlayFreeButton { get; init; }
    public required Button CloseButton { get; init; }
}
