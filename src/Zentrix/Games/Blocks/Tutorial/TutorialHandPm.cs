namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Lets the hand show the way in the first waves, whenever the player holds nothing.</summary>
public sealed class TutorialHandPm : BaseDisposable
{
    readonly TutorialHandView _hand;

    public TutorialHandPm(BlocksCtx ctx, int wavesWithTutorialHand)
    {
        _hand = ctx.Scene.TutorialHand;
        _hand.Node.Active = true;
        AddUnsafe(ctx.OnSpawnNewFigure.Subscribe((figure, _) => _hand.SetColor(ctx.Config.FindBlock(figure.MainBlockId).Sprite)));
        AddUnsafe(ctx.OnTakeFigure.Subscribe((_, _) => _hand.Node.Active = false));
        AddUnsafe(ctx.OnPlaceFigureSuccess.Subscribe((_, success) =>
        {
            // The next wave, which a success brings, comes a moment later.
            var wave = ctx.CurrentWave.Value + (success ? 1 : 0);
            _hand.Node.Active = wave < wavesWithTutorialHand;
        }));
    }

    protected override void OnDispose() => _hand.Node.Active = false;
}
