/*
 * Shows a reward as a picture and a sentence, above a button that closes the screen; the caller
 * chooses the sentence and the button's label.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>What the daily quest brings, or has brought.</summary>
sealed class DailyQuestScreen : AppScreen
{
    public DailyQuestScreen(RewardItem reward, string term, string button)
    {
        BackButton = MainButton(button);
        BackButton.Clicked += Close;
        // Any type but Gems counts as tokens, here and in the picture. The translated term needs a
        // {0} where the amount goes.
        var amount = reward.Type == RewardItemType.Gems ? Amounts.Gems((uint)reward.Amount) : Amounts.Tokens(reward.Amount);
        Picture = Item(reward.Type == RewardItemType.Gems ? "gems-pile" : "tokens-pile", 300).AlignSelf(Align.Center);
        Popup(Picture, Words(string.Format(Translate(term), amount), Styles.Title.Centered()), BackButton).Named("DailyQuest").Add(this);
    }

    /// <summary>Shows the reward.</summary>
    public Node Picture { get; }
}
