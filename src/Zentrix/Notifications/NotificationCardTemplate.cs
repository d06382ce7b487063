using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Notifications;

static class NotificationCardTemplate
{
    public static NotificationCardView Build()
    {
        var title = Line("", Styles.Strong);
        var text = Words("", Styles.Small);
        text.MaxLines = 3;
        var card = Row(
            Image(Pictures.Find("Brand/mark")).Size(112, 112),
            Column(title, text).Gap(Room.Tiny).Grow())
            .Gap(Room.Medium).Pad(Room.Medium).FitHeight().On(Surfaces.Raised with { Radius = Round.Button });
        return Stack(card.DockTop(0)).Fill(new(Room.Medium, Room.Medium, Room.Medium, 0))
            .OnLayer(ScreenLayer.Notification).Named("Notification")
            .Add(new NotificationCardView { Card = card, Title = title, Text = text });
    }
}
