using Velkor.Framework.Localization;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Games.Help;

public sealed class HowToPlayScreenView : BaseViewBehaviour
{
    const string TOURNAMENT_WIN_MESSAGE_TERM = "Tournament.WinMessage";

    public required Image TournamentIcon { get; init; }
    public required Label TitleText { get; init; }
    public required Label WinText { get; init; }
    public required Node RewardElementsRoot { get; init; }
    public required Template<TournamentRewardElementView> RewardElementViewTemplate { get; init; }
    public required Button CloseButton { get; init; }

    public void SetCtx(MultipassTournamentData tournament)
    {
        var tiers = tournament.placementsRewards;
        var winners = tiers.LastOrDefault(tier => tier.reward is { tokens: > 0 } or { tickets: > 0 }).toPlaceIndex + 1;
        TournamentIcon.Picture = GamePictures.Icon(tournament.game.type);
        Node.Own(TitleText.FromLocalizedText(tournament.name));
        Node.Own(WinText.FromLocalizedText(TOURNAMENT_WIN_MESSAGE_TERM, winners, (text, count) => string.Format(text, count)));
        foreach (var tier in tiers) RewardElementsRoot.Instantiate(RewardElementViewTemplate).SetCtx(tier);
    }
}
