/*
 * Leaves closing to the action given to SetCtx, run on each press.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

public sealed class GameRefusedScreenView : BaseViewBehaviour
{
    public required Button ContinueButton { get; init; }

    public void SetCtx(Action close) => ContinueButton.Clicked += close;
}
