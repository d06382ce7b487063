/*
 * Switches between the retry and the closing variant and sends either button to one callback. What
 * the press means is decided by InternalErrorScreenEntity, which chooses the callback along with
 * TryAgainActive.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>Something went wrong: the player may try again or, after several times, has to close the program.</summary>
public sealed class InternalErrorScreenView : BaseViewBehaviour
{
    public required Node InternalErrorMessage { get; init; }
    public required Node CloseMessage { get; init; }
    public required Button TryAgainButton { get; init; }
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required bool TryAgainActive { get; init; }
        public required Action CloseCallback { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        InternalErrorMessage.Active = TryAgainButton.Node.Active = ctx.TryAgainActive;
        CloseMessage.Active = CloseButton.Node.Active = !ctx.TryAgainActive;
        TryAgainButton.Clicked += Close;
        CloseButton.Clicked += Close;

        void Close()
        {
            // Stops a second press of the close button, as its popup stays open; repeated retries
            // are dropped by PopupViews.Close.
            CloseButton.Interactable = false;
            ctx.CloseCallback();
        }
    }
}
