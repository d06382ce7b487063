using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>How screens show what was won.</summary>
static class Prizes
{
    /// <summary>Puts a prize on a plate of its own; without one there is no plate.</summary>
    public static Node? Plate(RewardData prize) => prize switch
    {
        { tokens: > 0 } => Plate("token", Amounts.Tokens(prize.tokens)),
        { tickets: > 0 } => Plate("gem", $"{prize.tickets:N0}"),
        _ => null,
    };

    static Node Plate(string item, string amount) => Row(Item(item, 64), Line(amount, Styles.Number))
        .Gap(Room.Small).Pad((Room.Large, Room.Small)).On(Surfaces.Well with { Radius = Corners.Full });
}
