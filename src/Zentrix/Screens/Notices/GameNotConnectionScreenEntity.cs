using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>A played game's score couldn't be handed in: the only way on is to try again.</summary>
public sealed class GameNotConnectionScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<GameNotConnectionScreenView> viewPrefab { get; init; }
        public required IReadOnlyReactiveEvent<Action> showScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public GameNotConnectionScreenEntity(Ctx ctx)
    {
        var views = AddUnsafe(new PopupViews(ctx.UiBuilderCtx.UiRoot));
        AddUnsafe(ctx.showScreen.Subscribe(retry =>
        {
            var view = views.Open(ctx.viewPrefab);
            view.SetCtx(new() { tryAgainCallback = () => views.Close(view, retry) });
        }));
    }
}
