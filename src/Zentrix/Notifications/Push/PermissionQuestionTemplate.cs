using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Notifications.Push;

static class PermissionQuestionTemplate
{
    public static PermissionQuestionView Build()
    {
        var allow = MainButton("Notifications.Allow");
        var refuse = SideButton("Notifications.Refuse");
        return Popup(
            Stack(Icon("bell", 80, Palette.GoldLight)).Size(152, 152).AlignSelf(Align.Center).On(Surfaces.Well),
            Term("Notifications.Question", Styles.Heading.Centered()),
            Message("Notifications.Reason"),
            Row(refuse.Grow(), allow.Grow()).Gap(Room.Medium))
            .OnLayer(ScreenLayer.Notice)
            .Add(new PermissionQuestionView { AllowButton = allow, RefuseButton = refuse });
    }
}
