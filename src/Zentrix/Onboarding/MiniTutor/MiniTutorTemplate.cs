using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

static class MiniTutorTemplate
{
    const float PictureWidth = 820;
    const float DotSize = 20;

    public static MiniTutorView Build()
    {
        var picture = Image(null).Size(PictureWidth, 620).AlignSelf(Align.Center);
        // High enough for the longest text, so that the card keeps its size from step to step.
        var info = Words("", Styles.Body.Centered()).Height(170);
        var next = MainButton("MiniTutor.Next");
        var done = MainButton("MiniTutor.Done", "check");
        var stages = Stack(next.Fill(), done.Fill()).Height(136);
        var close = IconButton("close", 88).Over(Anchor.TopRight, 24, 24);

        var swipeInput = picture.Node.Add(new SwipeInput());
        var dots = Dots();
        var screen = Popup(picture, info, dots, stages, close).Named("MiniTutor").OnLayer(ScreenLayer.GameHelp);
        var widget = screen.Add(new MiniTutorWidget
        {
            StageSwitcher = stages.Add(new StatesSwitcher { StatesList = [next, done] }),
            InfoLocalizedLabel = info,
            RawImage = picture,
            DotsScrollWidget = dots,
            NextButton = next,
            SwipeInput = swipeInput,
        });
        return screen.Add(new MiniTutorView { MiniTutorWidget = widget, CloseButton = close, DoneButton = done });
    }

    static DotsScrollWidget Dots()
    {
        var row = Row().Gap(Room.Small).Along(Align.Center).Fill();
        var list = row.Add(new ItemsListWidget { WidgetPrefab = () => Dot(Palette.Edge), WidgetsContainer = row });
        return Stack(row).Height(DotSize).Add(new DotsScrollWidget { DotsListWidget = list, ActiveDot = Dot(Palette.Gold) });
    }

    static Node Dot(Color color) => Stack().Size(DotSize, DotSize).On(new PanelStyle { Fill = color, Radius = Corners.Full });
}
