namespace Velkor.Zentrix.Tournaments;

/// <summary>How screens show what was won.</summary>
static class Prizes
{
    const float RowHeight = 104;

    /// <summary>Puts a prize on a plate of its own; without one there is no plate.</summary>
    public static Node? Plate(Prize prize) => prize switch
    {
        { tokens: > 0 } => Plate("token", Amounts.Tokens(prize.tokens)),
        { tickets: > 0 } => Plate("gem", $"{prize.tickets:N0}"),
        _ => null,
    };

    /// <summary>What a place, or several of them, win.</summary>
    public static Node Tier(PrizeTier tier)
    {
        var icon = tier.fromPlaceIndex < 3 ? Item($"place-{tier.fromPlaceIndex + 1}", 80).Node : Stack(Icon("trophy", 44, Palette.Soft)).Size(80, 80);
        var place = Ordinals.Of(tier.fromPlaceIndex + 1);
        if (tier.toPlaceIndex > tier.fromPlaceIndex) place += $" – {Ordinals.Of(tier.toPlaceIndex + 1)}";
        return Row(icon, Line(place, Styles.Strong).Grow(), Line(Describe(tier.reward), Styles.Number))
            .Gap(Room.Medium).Pad((Room.Medium, 0)).Height(RowHeight).On(Surfaces.Well).Named("Prize");
    }

    /// <summary>The money, or the gems, if there are any.</summary>
    public static string Describe(Prize reward) =>
        Amounts.Prize(reward.tokens, reward.tickets) is { Length: > 0 } prize ? prize : "-";

    static Node Plate(string item, string amount) => Row(Item(item, 64), Line(amount, Styles.Number))
        .Gap(Room.Small).Pad((Room.Large, Room.Small)).On(Surfaces.Well.Rounded);
}
