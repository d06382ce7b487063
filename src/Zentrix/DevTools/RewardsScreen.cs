/*
 * Splits prize tiers between a podium, built by BuildStep, and a list of rows for the places after
 * it. Places are zero-based, so the winner is 0. A tier can appear in both parts.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools;

/// <summary>All prizes of a tournament or challenge. The first three places are on a podium, and the others below it.</summary>
sealed class RewardsScreen : AppScreen
{
    const int PodiumPlaces = 3;
    const float StepHeight = 72;

    public RewardsScreen(IReadOnlyList<PrizeTier> tiers)
    {
        CloseButton = MainButton("Universal.Close");
        // The winner is in the middle.
        int[] podium = [1, 0, 2];
        // Leaves out places that no tier reaches: if the last tier ends at index 1, there is no
        // third step.
        var steps = podium.Where(place => tiers.Any(tier => place <= tier.ToPlaceIndex)).Select(place => BuildStep(place, tiers.GetPrize(place)));
        // Moves the start of a tier past the podium, so that a tier from 1 to 9 gets a row for 3
        // to 9.
        var others = tiers.Where(tier => tier.ToPlaceIndex >= PodiumPlaces)
            .Select(tier => PrizeViews.BuildRow(tier with { FromPlaceIndex = Math.Max(tier.FromPlaceIndex, PodiumPlaces) }));
        Popup(
            Term("Prizes.Title", Styles.Title.Centered()),
            Row([.. steps]).Gap(Spacing.Small).Across(Align.End).Named("Podium"),
            Column([.. others]).Gap(Spacing.Tiny).Named("Others"),
            CloseButton).Named("Rewards").Add(this);
    }

    static Node BuildStep(int place, Prize prize)
    {
        var medals = Row(Item("medal", 48), Line($"{prize.Medals}", Styles.Strong)).Gap(Spacing.Tiny).Along(Align.Center);
        // Better places stand higher: 324 for place 0, 252 for 1 and 180 for 2.
        var step = Column(Line(PrizeViews.Describe(prize), Styles.Number.Centered()), medals).Gap(Spacing.Tiny).Along(Align.Center)
            .Height(180 + (PodiumPlaces - 1 - place) * StepHeight).On(place == 0 ? Surfaces.OwnRow : Surfaces.Raised);
        return Column(Item($"place-{place + 1}", 140).AlignSelf(Align.Center), step).Gap(Spacing.Tiny).Grow();
    }
}
