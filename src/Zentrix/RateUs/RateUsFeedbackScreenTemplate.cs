using Velkor.Engine.Layout;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.RateUs;

static class RateUsFeedbackScreenTemplate
{
    public static RateUsFeedbackScreenView Build()
    {
        var avatar = AvatarTemplate.Build(140);
        var nickname = Line("", Styles.Strong);
        var stars = Row().Gap(Room.Tiny).Height(56).Named("Stars");
        var input = TextField(LocalizationTool.GetTranslation("RateUs.Feedback.Placeholder") ?? "", Styles.Body).Height(420).On(Surfaces.Well);
        (input.HasLines, input.Padding) = (true, Room.Medium);
        var send = MainButton("RateUs.Feedback.Send");
        var close = TextButton("RateUs.NotNow");
        return Popup(
            Term("RateUs.Feedback.Title", Styles.Title.Centered()),
            Message("RateUs.Feedback.Message"),
            Row(avatar.Node, Column(nickname, stars).Gap(Room.Small).Grow()).Gap(Room.Medium),
            input, send, close).Add(new RateUsFeedbackScreenView
            {
                CloseButton = close,
                SentButton = send,
                StarsContainer = stars,
                StarTemplate = () => RateUsStarTemplate.Build(56),
                InputField = input,
                NicknameText = nickname,
                AvatarView = avatar,
            });
    }
}
