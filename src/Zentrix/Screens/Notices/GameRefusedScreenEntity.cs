using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>The server doesn't accept a game, or its entry; the player has kept what it costs.</summary>
public sealed class GameRefusedScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<GameRefusedScreenView> viewPrefab { get; init; }
        public required IReadOnlyReactiveTrigger showScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public GameRefusedScreenEntity(Ctx ctx)
    {
        var views = AddUnsafe(new PopupViews(ctx.UiBuilderCtx.UiRoot));
        AddUnsafe(ctx.showScreen.Subscribe(() =>
        {
            var view = views.Open(ctx.viewPrefab);
            view.SetCtx(() => views.Close(view, () => { }));
        }));
    }
}
