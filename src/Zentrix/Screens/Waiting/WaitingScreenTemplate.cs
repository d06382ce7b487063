/*
 * Builds a dimmed cover with a spinner in the middle. The fade group sits on the outermost node
 * and also goes to the view, so dimming and spinner fade together.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Waiting;

static class WaitingScreenTemplate
{
    public static WaitingScreenView Build()
    {
        var fade = new FadeGroup();
        var plate = Stack(Spinner(132)).Size(248, 248).On(Surfaces.Card with { Radius = Round.Popup });
        return Stack(plate).Fill().On(Palette.Dim).Covers().With(fade).Named("WaitingScreen")
            .Add(new WaitingScreenView { LoadingScreenFadeGroup = fade });
    }
}
