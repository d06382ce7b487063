/*
 * Runs the given callback on each press; closing the popup and repeating the request are both left
 * to it.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

public sealed class NoInternetConnectionScreenView : BaseViewBehaviour
{
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required Action CloseCallback { get; init; }
    }

    public void SetCtx(Ctx ctx) => CloseButton.Clicked += ctx.CloseCallback;
}
