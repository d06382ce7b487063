using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Notifications.Request;

static class NotificationsRequestScreenTemplate
{
    public static NotificationsRequestScreenView Build()
    {
        var request = State("notifications", "NotificationsRequest.Title", "NotificationsRequest.Message");
        var notAllow = State("empty-list", "NotificationsRequest.NoTitle", "NotificationsRequest.NoMessage").Hidden();
        var allow = MainButton("NotificationsRequest.Allow", "bell");
        var refuse = TextButton("NotificationsRequest.NotAllow");
        var close = IconButton("close", 88);
        return Popup(request, notAllow, allow, refuse, close.Over(Anchor.TopRight, x: -Room.Medium, y: -Room.Medium))
            .Add(new NotificationsRequestScreenView
            {
                AllowButton = allow,
                NotAllowButton = refuse,
                CloseButton = close,
                RequestState = request,
                NotAllowState = notAllow,
            });
    }

    static Node State(string picture, string title, string message) => Column(
        Image(Pictures.Find($"Screens/{picture}")).Height(420).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        Message(message)).Gap(Room.Medium);
}
