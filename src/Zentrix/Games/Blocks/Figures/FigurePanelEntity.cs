/*
 * Hands spawned figures and bonuses to the view of their slot, and checks again which figures fit
 * after each event that may change the field: a finished clear, a placed figure or a used bonus.
 */
namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Brings figures and bonuses into the slots, and shows which figures still fit.</summary>
public sealed class FigurePanelEntity : BaseDisposable
{
    const double CHECK_DELAY = 0.1;

    readonly BlocksCtx _ctx;
    readonly FigurePanelView _view;

    public FigurePanelEntity(BlocksCtx ctx)
    {
        (_ctx, _view) = (ctx, ctx.Scene.FigurePanelView);
        // Has to come first: it creates the slot views that the handlers below index.
        _view.SetCtx(ctx);
        AddUnsafe(ctx.OnClearFieldDoneTrigger.Subscribe(UpdateFiguresTransparency));
        AddUnsafe(ctx.OnSpawnNewFigure.Subscribe((figure, slot) =>
        {
            _view.FigureViews[slot].SetFigureData(figure, slot);
            UpdateTransparency(_view.FigureViews[slot]);
        }));
        AddUnsafe(ctx.OnSpawnNewBonus.Subscribe((bonus, slot) => _view.BonusViews[slot].SetBonusData(bonus, slot)));
        // The same notification makes FigureLineDestructionPm clear lines. The delay lets that
        // happen first, so the check sees the field without them.
        AddUnsafe(ctx.OnPlaceFigureSuccess.Subscribe((_, _) => AddUnsafe(App.Clock.Game.After(CHECK_DELAY, UpdateFiguresTransparency))));
        AddUnsafe(ctx.OnPlaceBonusSuccess.Subscribe((_, _) => AddUnsafe(App.Clock.NextFrame(UpdateFiguresTransparency))));
    }

    void UpdateFiguresTransparency()
    {
        foreach (var figure in _view.FigureViews)
            if (figure.Node.Active) UpdateTransparency(figure);
    }

    /// <summary>
    /// Passes true if the figure fits nowhere on the field.
    /// </summary>
    void UpdateTransparency(FigureView figure) => figure.SetTransparency(!_ctx.Field.CanPlaceFigure(figure.FigureData));
}
