/*
 * Builds a popup with two explanations, shown one at a time, and closes with a bool as the answer.
 * The allow button gives true and the close button false, while the refuse button only switches to
 * the second explanation and leaves the popup open.
 */
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Zentrix.Look;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Extras.Notifications;

/// <summary>Explains the purpose of notifications. If the player refuses, explains it once more.</summary>
sealed class NotificationsRequestScreen : AppScreen<bool>
{
    public NotificationsRequestScreen()
    {
        var request = Reason("notifications", "NotificationsRequest.Title", "NotificationsRequest.Message");
        var refused = Reason("empty-list", "NotificationsRequest.NoTitle", "NotificationsRequest.NoMessage").Hidden();
        var allow = MainButton("NotificationsRequest.Allow", "bell");
        // NotificationsRequest awaits this answer: true leads to permission.AskAsync, false sets
        // IsOff.
        allow.Clicked += () => Close(true);
        var refuse = TextButton("NotificationsRequest.NotAllow");
        refuse.Clicked += () =>
        {
            // The refuse button disappears with the first explanation, so from here only allowing
            // or closing remains.
            request.Active = refuse.Node.Active = false;
            refused.Active = true;
        };
        BackButton = IconButton("close", 88);
        BackButton.Clicked += () => Close(false);
        Popup(request, refused, allow, refuse, BackButton.Over(Anchor.TopRight, x: -Spacing.Medium, y: -Spacing.Medium)).Add(this);
    }

    /// <summary>
    /// The picture is a name below "Screens/", so "empty-list" finds "Screens/empty-list".
    /// </summary>
    static Node Reason(string picture, string title, string message) => Column(
        Image(Pictures.Find($"Screens/{picture}")).Height(420).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        Message(message)).Gap(Spacing.Medium);
}
