/*
 * Builds the nodes of an advertisement and attaches an AdScreenView that holds the parts it has to
 * change later. Nothing runs or counts yet: the message is empty and the kind of advertisement
 * unknown until SetCtx is called on the view. Each build takes the next product from AdProducts.
 */
using Velkor.Engine.Layout;
using Velkor.Engine.World;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Ads.Local;

static class AdScreenTemplate
{
    static readonly PanelStyle Glass = new() { Fill = Palette.Deep.WithAlpha(0.55f), Radius = Corners.Full };

    public static AdScreenView Build()
    {
        // This node lies in the track and is also the image of the ProgressBar below; both must be
        // the same node for the bar to be seen moving.
        var progress = new Node("Progress").On(new PanelStyle { Fill = Palette.GoldLight, Radius = Corners.Full }).Fill();
        var track = Stack(progress).Height(12).On(Palette.White.WithAlpha(0.25f));
        var message = Line("", Styles.Strong);
        var close = IconButton("close", 104, Glass);
        var confetti = new Particles
        {
            Style = ParticleStyles.Confetti(260, Palette.GoldLight, Palette.TealLight, Palette.CoralLight, Palette.White),
            IsUnscaled = true,
        };

        // Built for each advertisement and handed to the view, because only SetCtx knows whether
        // there is a reward and hides it otherwise.
        var gift = Icon("gift", 48);
        var note = Row(gift, message).Gap(Room.Small).Pad((Room.Medium, 0)).Height(104).On(Glass);
        return Stack(
            AdPoster.Build(AdProducts.Next()),
            new Node("Confetti").With(confetti).At(Anchor.Bottom, y: 300),
            Column(track, Row(note, Spacer(), close)).Gap(Room.Medium).Pad((Room.Medium, Room.Medium)).DockTop(220))
            .OnLayer(ScreenLayer.Advertisement).Fill().Named("Advertisement")
            .Add(new AdScreenView
            {
                Progress = track.Add(new ProgressBar { ProgressBarImage = progress }),
                Note = note,
                Gift = gift,
                Message = message,
                CloseButton = close,
                Confetti = confetti,
            });
    }
}
