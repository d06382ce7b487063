using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.RateUs;

static class RateUsScreenTemplate
{
    const float StarSize = 152;
    const float RoomForHand = 56;

    public static RateUsScreenView Build()
    {
        var stars = Row().Gap(Room.Small).Along(Align.Center).DockTop(StarSize).Named("Stars");
        var finger = BuildFinger();
        var rate = MainButton("RateUs.Rate");
        var close = TextButton("RateUs.NotNow");
        return PicturePopup("rate", "RateUs.Title", Message("RateUs.Message"), Stack(stars, finger.Node).Height(StarSize + RoomForHand), rate, close)
            .Add(new RateUsScreenView
            {
                CloseButton = close,
                RateButton = rate,
                StarsContainer = stars,
                StarTemplate = () => RateUsStarTemplate.Build(StarSize),
                AnimationView = finger,
            });
    }

    static RateUsAnimationView BuildFinger()
    {
        var fade = new FadeGroup { BlocksPointer = false };
        var hand = Item("hand", 150).With(fade).Node;
        hand.Pivot = new(0.44f, 0.95f);
        return hand.Add(new RateUsAnimationView { Finger = fade, AnchorFrom = new(-0.1f, 0.55f), AnchorTo = new(0.9f, 0.55f) });
    }
}
