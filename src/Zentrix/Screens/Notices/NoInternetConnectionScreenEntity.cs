/*
 * Opens a popup for each event, which brings the action to repeat. PopupViews keeps those still
 * open and removes them on disposal.
 */
using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>Tells that there is no connection; its button closes the popup and repeats what failed.</summary>
public sealed class NoInternetConnectionScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<NoInternetConnectionScreenView> ViewPrefab { get; init; }
        public required IReadOnlyReactiveEvent<Action> ShowScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public NoInternetConnectionScreenEntity(Ctx ctx)
    {
        var views = AddUnsafe(new PopupViews(ctx.UiBuilderCtx.UiRoot));
        AddUnsafe(ctx.ShowScreen.Subscribe(retry =>
        {
            var view = views.Open(ctx.ViewPrefab);
            // Each popup keeps its own retry. PopupViews.Close destroys the popup before running
            // it, so a retry that fails again can open a fresh one.
            view.SetCtx(new() { CloseCallback = () => views.Close(view, retry) });
        }));
    }
}
