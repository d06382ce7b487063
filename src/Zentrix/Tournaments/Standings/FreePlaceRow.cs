namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>A free place in a ranking, and its prize.</summary>
sealed class FreePlaceRow : Component
{
    readonly Label _rank = Line("", Styles.Number.In(Palette.Soft).Centered()).Width(PlayerRow.RankWidth);
    readonly Label _prize = Line("", Styles.Number);

    public FreePlaceRow()
    {
        var avatar = Stack(Icon("user", 56, Palette.Violet)).Size(108, 108).On(Surfaces.Well.Rounded);
        Row(_rank, avatar, Term("Leaderboard.FreePlace", Styles.Small.In(Palette.Violet)).Grow(), _prize)
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(PlayerRow.Height).On(Surfaces.FreeRow).Named("FreeRow").Add(this);
    }

    /// <summary>Rows are recycled: each call shows another place.</summary>
    public FreePlaceRow Show(int place, Prize prize)
    {
        _rank.Text = $"{place}";
        _prize.Text = PlayerRow.Describe(prize, nothing: "-");
        return this;
    }
}
