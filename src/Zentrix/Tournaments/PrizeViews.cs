namespace Velkor.Zentrix.Tournaments;

/// <summary>How screens show what was won.</summary>
static class PrizeViews
{
    const float RowHeight = 104;

    /// <summary>Puts a prize on a plate of its own; without one there is no plate.</summary>
    public static Node? Plate(Prize prize) => prize switch
    {
        { Cash: > 0 } => Plate("cash", Amounts.Cash(prize.Cash)),
        { Gems: > 0 } => Plate("gem", $"{prize.Gems:N0}"),
        _ => null,
    };

    /// <summary>What a place, or several of them, win.</summary>
    public static Node Tier(PrizeTier tier)
    {
        var icon = tier.FromPlaceIndex < 3 ? Item($"place-{tier.FromPlaceIndex + 1}", 80).Node : Stack(Icon("trophy", 44, Palette.Soft)).Size(80, 80);
        var place = Ordinals.Of(tier.FromPlaceIndex + 1);
        if (tier.ToPlaceIndex > tier.FromPlaceIndex) place += $" – {Ordinals.Of(tier.ToPlaceIndex + 1)}";
        return Row(icon, Line(place, Styles.Strong).Grow(), Line(Describe(tier.Prize), Styles.Number))
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(RowHeight).On(Surfaces.Well).Named("Prize");
    }

    /// <summary>The money, or the gems, if there are any.</summary>
    public static string Describe(Prize prize) =>
        Amounts.Prize(prize.Cash, prize.Gems) is { Length: > 0 } text ? text : "-";

    static Node Plate(string item, string amount) => Row(Item(item, 64), Line(amount, Styles.Number))
        .Gap(Spacing.Small).Pad((Spacing.Large, Spacing.Small)).On(Surfaces.Well.Rounded);
}
