/*
 * Builds the node trees for the challenge bar and its cards, and hands their parts to the widgets
 * that fill them. BuildBar runs once per bar, while BuildItem is passed on uncalled and serves as
 * the template for each card.
 */
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Menu.Lobby.Challenges;

static class ChallengesTemplates
{
    const float ItemWidth = 620;
    const float ItemHeight = 168;

    public static ActivitiesBarWidget BuildBar()
    {
        var items = Row().Gap(Room.Medium).Pad((Room.Side, 0)).Named("Challenges");
        return Scroll(items, DragAxis.Horizontal).Height(ItemHeight + Room.Medium)
            .Node.Add(new ActivitiesBarWidget { ActivitiesContainer = items, ActivityPrefab = BuildItem });
    }

    static LeaderboardItemWidget BuildItem()
    {
        // The order must follow the numeric values of ChallengeType, because the card casts that
        // value to an index into this list.
        Node[] prizes = [Item("tokens-pile", 120), Item("gems-pile", 120)];
        var (title, reward) = (Line("", Styles.Strong), Line("", Styles.Strong));
        var (rank, timer) = (Line("", Styles.Small), Line("", Styles.Small));
        var lockBadge = Stack(Icon("lock", 48)).Size(96, 96).On(new PanelStyle { Fill = Palette.Deep, Radius = Corners.Full }).At(Anchor.Left, x: Room.Large);
        // The lock fills the card and is a button of its own. It serves as both LockedObj and
        // UnlockButton, so hiding the lock takes its button away too.
        var lockButton = Press(Stack(lockBadge).Fill().On(new PanelStyle { Fill = Palette.Deep.WithAlpha(0.5f), Radius = Round.Card }).Named("Lock"));
        var look = Row([.. prizes, Column(
                Row(title.Grow(), reward).Gap(Room.Small),
                Row(rank.Grow(), Icon("clock", 32, Palette.Soft), timer).Gap(Room.Tiny)).Gap(Room.Tiny).Grow(), lockButton])
            .Gap(Room.Small).Pad((Room.Medium, 0)).Size(ItemWidth, ItemHeight).On(Surfaces.Card).Named("Challenge");
        return look.Add(new LeaderboardItemWidget
        {
            LbTypeSwitcher = look.Add(new StatesSwitcher { StatesList = prizes }),
            TitleLabel = title,
            RewardInfoLabel = reward,
            RankLabel = rank,
            TimerLabel = timer,
            ActionButton = Press(look),
            LockedObj = lockButton,
            UnlockButton = lockButton,
        });
    }
}
