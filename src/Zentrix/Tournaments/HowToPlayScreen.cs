using Velkor.Engine.Layout;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells what can be won in a tournament.</summary>
sealed class HowToPlayScreen : AppScreen
{
    const float RowHeight = 104;

    public HowToPlayScreen(MultipassTournamentData tournament)
    {
        var icon = Image(tournament.game.type.Icon).Size(200, 200).AlignSelf(Align.Center);
        icon.Radius = Round.Card;
        var tiers = tournament.placementsRewards;
        var winners = tiers.LastOrDefault(tier => tier.reward is { tokens: > 0 } or { tickets: > 0 }).toPlaceIndex + 1;
        BackButton = MainButton("Universal.Understood");
        BackButton.Clicked += Close;
        Popup(
            icon,
            Words(Translate(tournament.name), Styles.Title.Centered()),
            Words(string.Format(Translate("Tournament.WinMessage"), winners), Styles.Body.Centered().In(Palette.Soft)),
            Column([.. tiers.Select(Prize)]).Gap(Room.Tiny).Named("Prizes"),
            BackButton).Named("HowToPlay").Add(this);
    }

    static Node Prize(PlacementsRewardData tier)
    {
        var icon = tier.fromPlaceIndex < 3 ? Item($"place-{tier.fromPlaceIndex + 1}", 80).Node : Stack(Icon("trophy", 44, Palette.Soft)).Size(80, 80);
        var place = Ordinals.Of(tier.fromPlaceIndex + 1);
        if (tier.toPlaceIndex > tier.fromPlaceIndex) place += $" – {Ordinals.Of(tier.toPlaceIndex + 1)}";
        return Row(icon, Line(place, Styles.Strong).Grow(), Line(Describe(tier.reward), Styles.Number))
            .Gap(Room.Medium).Pad((Room.Medium, 0)).Height(RowHeight).On(Surfaces.Well).Named("Prize");
    }

    static string Describe(RewardData reward) => reward switch
    {
        { tokens: > 0 } => Amounts.Tokens(reward.tokens),
        { tickets: > 0 } => Amounts.Gems(reward.tickets),
        _ => "-",
    };
}
