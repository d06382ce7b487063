namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>A place that nobody has taken yet, and what it would bring.</summary>
public sealed class EmptyLeaderboardWidget : BaseViewBehaviour
{
    public required Label RankText { get; init; }
    public required Label RewardText { get; init; }

    public readonly record struct Ctx
    {
        /// <summary>From 1.</summary>
        public required int RankPlace { get; init; }
        public required double HardCurrency { get; init; }
        public required uint GemsCurrency { get; init; }
    }

    /// <summary>May be called again for another place.</summary>
    public void SetCtx(Ctx ctx)
    {
        RankText.Text = $"{ctx.RankPlace}";
        RewardText.Text = ctx.GemsCurrency > 0 ? Amounts.Gems(ctx.GemsCurrency) : ctx.HardCurrency > 0 ? Amounts.Tokens(ctx.HardCurrency) : "-";
    }
}
