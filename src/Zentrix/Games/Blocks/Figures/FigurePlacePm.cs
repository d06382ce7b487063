/*
 * Projects a released figure onto the field, then places or refuses it. Subclasses can veto a cell
 * through IsAllowed and respond in OnRefused. OnPlaceFigureSuccess is notified here only for a
 * placed figure.
 */
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Lays a released figure onto the field, if it fits where it is.</summary>
public class FigurePlacePm : BaseDisposable
{
    public FigurePlacePm(BlocksCtx ctx)
    {
        Ctx = ctx;
        AddUnsafe(ctx.OnPlaceFigure.Subscribe((figure, _) => OnPlaceFigure(figure)));
    }

    protected BlocksCtx Ctx { get; }

    protected virtual bool IsAllowed(Cell anchor) => true;

    protected virtual void OnRefused(FigureView figure) { }

    void OnPlaceFigure(FigureView figure)
    {
        if (Ctx.GameState.Value == GameState.GameOver) return;
        var anchor = Ctx.Scene.FieldView.GetFigureProjection(figure);
        // IsAllowed is asked last, so an override only gets cells where the figure fits.
        if (anchor is { } cell && Ctx.Field.CanPlaceFigureAtPosition(figure.FigureData, cell) && IsAllowed(cell))
        {
            Place(figure, cell);
            return;
        }

        // A figure without a projection is refused silently; OnRefused runs either way.
        if (anchor is not null) App.Sounds.PlayOnce(Clips.BlockRefused);
        OnRefused(figure);
    }

    void Place(FigureView figure, Cell anchor)
    {
        var points = Placement.Place(Ctx.Field, figure.FigureData, anchor);
        Ctx.Scene.FieldView.Land(figure, anchor);
        Ctx.Host.AddPoints(points);
        Ctx.Haptics.Play(HapticTypes.LIGHT_IMPACT);
        // Comes last, because listeners clear lines and check the remaining figures, and must find
        // this one on the field.
        Ctx.OnPlaceFigureSuccess.Notify(figure, true);
    }
}
