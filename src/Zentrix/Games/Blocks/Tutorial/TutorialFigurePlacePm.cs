using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Takes the first figures only where the hand shows; a refusal is told, so that the hand shows it again.</summary>
public sealed class TutorialFigurePlacePm(BlocksCtx ctx) : FigurePlacePm(ctx)
{
    static readonly Cell[] TutorialFigurePositions = [new(3, 3), new(3, 3)];

    protected override bool IsAllowed(Cell anchor) =>
        Ctx.CurrentWave.Value >= TutorialFigurePositions.Length || anchor == TutorialFigurePositions[Ctx.CurrentWave.Value];

    protected override void OnRefused(FigureView figure) => Ctx.OnPlaceFigureSuccess.Notify(figure, false);
}
