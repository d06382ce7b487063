/*
 * Builds a popup in its constructor that lists a tournament's prize tiers as rows, below a message
 * with the number of winning places.
 */
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Shows the prizes of a tournament.</summary>
sealed class PrizesScreen : AppScreen
{
    public PrizesScreen(Tournament tournament)
    {
        var tiers = tournament.Prizes;
        // Both indices are inclusive, hence the + 1: tiers 0 to 0 and 1 to 4 with cash or gems
        // give 1 + 4 = 5.
        var winners = tiers.Where(tier => tier.Prize.HasCashOrGems()).Sum(tier => tier.ToPlaceIndex - tier.FromPlaceIndex + 1);
        CloseButton = MainButton("Universal.Understood");
        Popup(
            Image(tournament.Game.Type.Icon).Size(200, 200).Rounded(CornerRadius.Card).AlignSelf(Align.Center),
            Term(tournament.Name, Styles.Title.Centered()),
            Term("Tournament.WinMessage", Styles.Body.Centered().In(Palette.Soft), winners),
            Column([.. tiers.Select(PrizeViews.BuildRow)]).Gap(Spacing.Tiny).Named("Prizes"),
            CloseButton).Add(this);
    }
}
