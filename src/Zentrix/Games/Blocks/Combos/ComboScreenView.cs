using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Blocks.Combos;

/// <summary>The bar that fills as the combo grows, and burns once it is full.</summary>
public sealed class ComboScreenView : BaseViewBehaviour
{
    const int ComboProgressScale = 6;

    BlocksCtx _ctx = null!;

    public required Node ComboFlame { get; init; }

    public required Label ComboText { get; init; }

    /// <summary>Grows from nothing to the size of its parent.</summary>
    public required Node ProgressBar { get; init; }

    public void SetCtx(BlocksCtx ctx)
    {
        _ctx = ctx;
        Node.Own(ctx.ComboModificator.Subscribe(UpdateBar));
    }

    void UpdateBar(float modificator)
    {
        var progress = Math.Min(1, modificator / ComboProgressScale);
        _ctx.Scene.FieldView.Heat = progress;
        App.Tweens.Kill(ProgressBar);
        App.Tweens.To(ProgressBar, bar => bar.AnchorMax.X, (bar, x) => bar.AnchorMax = bar.AnchorMax with { X = x }, progress, Pace.Slow);
        ComboText.Text = $"x{Math.Max(1, MathF.Round(modificator))}";
        ComboFlame.Active = _ctx.ComboSeries.Value >= ComboProgressScale && modificator > 0;
        if (modificator > 0) ComboText.ScaleTo(1, Pace.Slow).From(1.5f).Ease(Ease.OutBack);
    }
}
