using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Activities.Recent;

static class RecentTemplates
{
    public const float RowHeight = 168;
    public const float TitleHeight = 104;

    public static RecentTabScreenView BuildTab()
    {
        var hide = Switch();
        var head = Row(Term("Recent.Title", Styles.Title).Grow(), Term("Recent.HideFinished", Styles.Small), hide).Gap(Room.Medium).Pad((Room.Side, Room.Small));
        var list = List(gap: Room.Small, padding: (Room.Side, Room.Small));
        var empty = EmptyList("Recent.EmptyTitle", "Recent.EmptyMessage").Fill();
        return Stack(empty, Column(head, list.Grow()).Fill()).Fill().Named("Recent")
            .Add(new RecentTabScreenView { List = list, HideHistoryTournamentsSwitch = hide, EmptyMessage = empty });
    }

    public static Node BuildHistoryTitle() =>
        Row(Term("Recent.Finished", Styles.Heading)).Pad((Room.Tiny, 0)).Named("Finished");

    public static ActivityElementView BuildRow()
    {
        var icon = Image(null).Size(112, 112);
        icon.Radius = Round.Small;
        Node[] badges = [.. Enumerable.Range(1, 3).Select(place => Item($"place-{place}", 68).At(Anchor.BottomRight, 16, -14).Node)];
        var (title, status) = (Line("", Styles.Strong), Line("", Styles.Small));
        var (reward, date) = (Line("", Styles.Number), Line("", Styles.Small));
        var clock = Icon("clock", 36, Palette.Soft);
        var look = Row(
                Stack([icon, .. badges]).Size(112, 112),
                Column(title, Row(clock, status.Grow()).Gap(Room.Tiny)).Gap(Room.Tiny).Grow(),
                Column(reward.AlignSelf(Align.End), date.AlignSelf(Align.End)).Gap(Room.Tiny))
            .Gap(Room.Medium).Pad((Room.Medium, 0)).Height(RowHeight).On(Surfaces.Row).Named("Activity");
        return look.Add(new ActivityElementView
        {
            Icon = icon,
            PlaceBadges = badges,
            TitleText = title,
            StatusText = status,
            WaitingStatusContainer = clock,
            RewardText = reward,
            DateText = date,
            ShowResultButton = Press(look),
        });
    }
}
