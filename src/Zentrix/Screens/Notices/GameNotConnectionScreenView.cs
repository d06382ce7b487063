/*
 * Passes presses of the try-again button to the callback from SetCtx, which also has to close the
 * popup.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

public sealed class GameNotConnectionScreenView : BaseViewBehaviour
{
    public required Button TryAgainButton { get; init; }

    public readonly record struct Ctx
    {
        public required Action tryAgainCallback { get; init; }
    }

    public void SetCtx(Ctx ctx) => TryAgainButton.Clicked += ctx.tryAgainCallback;
}
