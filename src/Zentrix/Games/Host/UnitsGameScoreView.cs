namespace Velkor.Zentrix.Games.Host;

/// <summary>The score with a label for each digit, so that a running score stands still.</summary>
public sealed class UnitsGameScoreView : BaseViewBehaviour
{
    const float ZeroAlpha = 0.28f;

    /// <summary>The ones first. Digits beyond the last label aren't shown.</summary>
    public required IReadOnlyList<Label> Units { get; init; }

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<uint> Score { get; init; }
    }

    public void SetCtx(Ctx ctx) => Node.Own(ctx.Score.Subscribe(Show));

    void Show(uint score)
    {
        foreach (var unit in Units)
        {
            unit.Text = $"{score % 10}";
            // Zeros in front of the number only keep its place.
            unit.Color = unit.Color.WithAlpha(score > 0 ? 1 : ZeroAlpha);
            score /= 10;
        }
    }
}
