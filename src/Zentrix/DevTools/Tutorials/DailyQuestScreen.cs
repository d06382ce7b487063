using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>Shows the reward of the daily quest, before or after the player has earned it. Returns true if the player continues.</summary>
sealed class DailyQuestScreen : AppScreen<bool>
{
    public DailyQuestScreen(RewardItem reward, string term, string button)
    {
        var proceed = MainButton(button);
        proceed.Clicked += () => Close(true);
        var amount = reward.Type == RewardItemType.Gems ? Amounts.Gems((uint)reward.Amount) : Amounts.Cash(reward.Amount);
        Picture = Item(reward.Type == RewardItemType.Gems ? "gems-pile" : "cash-pile", 300).AlignSelf(Align.Center);
        Popup(Picture, Term(term, Styles.Title.Centered(), amount), proceed).Named("DailyQuest").Add(this);
    }

    public Node Picture { get; }

    public override bool GoBack() => CloseWithSound();
}
