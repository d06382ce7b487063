using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.DevTools.Tours;

/// <summary>Shows the reward of the daily quest, before or after it is earned. The answer is true if the player continues.</summary>
sealed class DailyQuestScreen : AppScreen<bool>
{
    public DailyQuestScreen(RewardItem reward, string term, string button)
    {
        var goOn = MainButton(button);
        goOn.Clicked += () => Close(true);
        var amount = reward.Type == RewardItemType.Gems ? Amounts.Gems((uint)reward.Amount) : Amounts.Cash(reward.Amount);
        Picture = Item(reward.Type == RewardItemType.Gems ? "gems-pile" : "cash-pile", 300).AlignSelf(Align.Center);
        Popup(Picture, Term(term, Styles.Title.Centered(), amount), goOn).Named("DailyQuest").Add(this);
    }

    public Node Picture { get; }

    public override bool GoBack() => Leave();
}
