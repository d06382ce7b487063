using Velkor.Engine.Layout;
using Velkor.Zentrix.Activities.Recent;

namespace Velkor.Zentrix.Activities.History;

static class HistoryTemplates
{
    public static LastActivityScreenView BuildScreen()
    {
        var close = IconButton("close");
        var notifications = Switch();
        var row = Row(Icon("bell"), Term("History.Notifications", Styles.Strong).Grow(), notifications).Gap(Room.Medium)
            .Pad((Room.Medium, Room.Small)).On(Surfaces.Row).Named("Notifications");
        var list = Column().Gap(Room.Small).FitHeight().Named("Results");
        return Column(Row(Term("History.Title", Styles.Title).Grow(), close), row, Scroll(list).Grow())
            .Gap(Room.Medium).Pad((Room.Side, Room.Large)).With(new Image { Picture = Pictures.Find("Brand/night") }).Covers().Fill().Named("History")
            .Add(new LastActivityScreenView
            {
                NotificationsRow = row,
                NotificationsSwitch = notifications,
                ActivityElementViewTemplate = BuildRow,
                ActivityElementsRoot = list,
                CloseScreenButton = close,
            });
    }

    public static HistoryElementView BuildRow()
    {
        var icon = Image(null).Size(112, 112);
        icon.Radius = Round.Small;
        var (title, place, reward) = (Line("", Styles.Strong), Line("", Styles.Small), Line("", Styles.Number));
        var look = Row(icon, Column(title, place).Gap(Room.Tiny).Grow(), reward).Gap(Room.Medium).Pad((Room.Medium, 0))
            .Height(RecentTemplates.RowHeight).On(Surfaces.Row).Named("Result");
        return look.Add(new HistoryElementView
        {
            Icon = icon,
            TitleText = title,
            PlaceText = place,
            RewardText = reward,
            ShowActivityDetailsButton = Button(look),
        });
    }
}
