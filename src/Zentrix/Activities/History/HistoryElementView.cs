using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Activities.History;

/// <summary>One finished competition: which, what place, what prize.</summary>
public sealed class HistoryElementView : BaseViewBehaviour
{
    const string PLACE_MESSAGE_TERM = "YourResults.PlaceMessage";

    public required Image Icon { get; init; }
    public required Label TitleText { get; init; }
    public required Label PlaceText { get; init; }
    public required Label RewardText { get; init; }
    public required Button ShowActivityDetailsButton { get; init; }

    public void SetCtx(ActivityData activity, Action? showDetails)
    {
        Node.Own(TitleText.FromLocalizedText(activity.name));
        Node.Own(PlaceText.FromLocalizedText(PLACE_MESSAGE_TERM, activity.place, (text, place) => string.Format(text, Ordinals.Of(place))));
        Icon.Picture = activity is TournamentActivityData tournament ? tournament.source.tournament.game.type.Icon : Pictures.Item("trophy-gold");
        RewardText.Text = Amounts.Prize(activity.reward.tokens, activity.reward.tickets);
        if (showDetails is not null) ShowActivityDetailsButton.Clicked += showDetails;
    }
}
