namespace Velkor.Zentrix.Tournaments;

static class PrizeViews
{
    const float RowHeight = 104;

    /// <summary>Builds a badge with the cash or gems of a prize. Returns null if there are none.</summary>
    public static Node? BuildBadge(Prize prize) => prize switch
    {
        { Cash: > 0 } => BuildBadge("cash", Amounts.Cash(prize.Cash)),
        { Gems: > 0 } => BuildBadge("gem", $"{prize.Gems:N0}"),
        _ => null,
    };

    /// <summary>Builds the row for one place or a range of places.</summary>
    public static Node BuildRow(PrizeTier tier)
    {
        var icon = tier.FromPlaceIndex < 3 ? Item($"place-{tier.FromPlaceIndex + 1}", 80).Node : Stack(Icon("trophy", 44, Palette.Soft)).Size(80, 80);
        var place = Ordinals.Of(tier.FromPlaceIndex + 1);
        if (tier.ToPlaceIndex > tier.FromPlaceIndex) place += $" – {Ordinals.Of(tier.ToPlaceIndex + 1)}";
        return Row(icon, Line(place, Styles.Strong).Grow(), Line(Describe(tier.Prize), Styles.Number))
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(RowHeight).On(Surfaces.Well).Named("Prize");
    }

    /// <summary>Returns the cash or the gems as text, or "-" if there are none.</summary>
    public static string Describe(Prize prize) =>
        Amounts.Prize(prize.Cash, prize.Gems) is { Length: > 0 } text ? text : "-";

    static Node BuildBadge(string item, string amount) => Row(Item(item, 64), Line(amount, Styles.Number))
        .Gap(Spacing.Small).Pad((Spacing.Large, Spacing.Small)).On(Surfaces.Well.Rounded);
}
