/*
 * Opens a popup for each failed request and counts them to decide whether it offers a retry or
 * only closing the program. The count and its reset timer are shared by all showings, while
 * PopupViews owns the popups themselves.
 */
using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>Answers failed requests: it offers to try again, and after the third popup in a row only to close the program.</summary>
public sealed class InternalErrorScreenEntity : BaseDisposable
{
    const uint MAX_TRY_AGAIN_IMPRESSIONS_NUMBER = 2;
    /// <summary>
    /// Show multiplies this by 60, so the timer is given 180.
    /// </summary>
    const double RESET_IMPRESSIONS_NUMBER_TIME_OUT = 3;

    readonly Ctx _ctx;
    readonly PopupViews _views;
    uint _impressionsNumber;
    IDisposable? _resetTimer;

    public readonly record struct Ctx
    {
        public required Template<InternalErrorScreenView> ViewPrefab { get; init; }
        public required IReadOnlyReactiveEvent<Action> ShowScreen { get; init; }
        public required ReactiveTrigger CloseApp { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public InternalErrorScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        _views = AddUnsafe(new PopupViews(ctx.UiBuilderCtx.UiRoot));
        AddUnsafe(ctx.ShowScreen.Subscribe(Show));
    }

    /// <summary>
    /// The timer is replaced at each showing and isn't registered with AddUnsafe, so it is stopped
    /// here.
    /// </summary>
    protected override void OnDispose() => _resetTimer?.Dispose();

    void Show(Action retry)
    {
        // Popups 1 and 2 may retry; the third makes 3 <= 2 false and offers only closing.
        var mayTryAgain = ++_impressionsNumber <= MAX_TRY_AGAIN_IMPRESSIONS_NUMBER;
        var view = _views.Open(_ctx.ViewPrefab);
        view.SetCtx(new()
        {
            TryAgainActive = mayTryAgain,
            CloseCallback = mayTryAgain ? () => _views.Close(view, retry) : _ctx.CloseApp.Notify,
        });

        // Each popup restarts the wait, so the count returns to 0 only after a full quiet span.
        _resetTimer?.Dispose();
        _resetTimer = App.Clock.Unscaled.After(RESET_IMPRESSIONS_NUMBER_TIME_OUT * 60, () => _impressionsNumber = 0);
    }
}
