/*
 * Fills one row of a prize table with an icon, a place or range of places, and the reward. SetCtx
 * takes these from a tier and hands ShowPlace to LocalizationChange, so the place text can be
 * written again without the rest.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>What a place brings, or several in a row.</summary>
public sealed class TournamentRewardElementView : BaseViewBehaviour
{
    /// <summary>The winner's first; the last one serves all further places.</summary>
    public required IReadOnlyList<Node> PlaceIcons { get; init; }
    public required Label PlaceText { get; init; }
    public required Label RewardText { get; init; }

    public void SetCtx(PlacementsRewardData tier)
    {
        // Places beyond the last icon share it: with four icons, place index 6 is cut to 3.
        for (var i = 0; i < PlaceIcons.Count; i++) PlaceIcons[i].Active = i == Math.Min(tier.fromPlaceIndex, PlaceIcons.Count - 1);
        // Tokens win over tickets, so a reward with both shows the tokens alone.
        RewardText.Text = tier.reward switch
        {
            { tokens: > 0 } => Amounts.Tokens(tier.reward.tokens),
            { tickets: > 0 } => Amounts.Gems(tier.reward.tickets),
            _ => "-",
        };
        // Indices are zero-based and ordinals start at one: 3 to 9 reads as the ordinals of 4 and
        // 10.
        Node.Own(new LocalizationChange(ShowPlace));
        ShowPlace();

        void ShowPlace() => PlaceText.Text = tier.fromPlaceIndex == tier.toPlaceIndex
            ? Ordinals.Of(tier.fromPlaceIndex + 1)
            : $"{Ordinals.Of(tier.fromPlaceIndex + 1)} – {Ordinals.Of(tier.toPlaceIndex + 1)}";
    }
}
