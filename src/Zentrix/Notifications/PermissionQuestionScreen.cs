using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Notifications;

/// <summary>Asks for permission to show notifications, like a phone's operating system.</summary>
sealed class PermissionQuestionScreen : AppScreen<bool>
{
    public PermissionQuestionScreen()
    {
        var allow = MainButton("Notifications.Allow");
        allow.Clicked += () => Close(true);
        // Not the back button: the question opens by itself, and players who refuse aren't asked again.
        var refuse = SideButton("Notifications.Refuse");
        refuse.Clicked += () => Close(false);
        Popup(
            Stack(Icon("bell", 80, Palette.GoldLight)).Size(152, 152).AlignSelf(Align.Center).On(Surfaces.Well),
            Term("Notifications.Question", Styles.Heading.Centered()),
            Message("Notifications.Reason"),
            Row(refuse.Grow(), allow.Grow()).Gap(Spacing.Medium).Pad(new(0, Spacing.Large, 0, 0)))
            .OnLayer(ScreenLayer.Notice).Add(this);
    }
}
