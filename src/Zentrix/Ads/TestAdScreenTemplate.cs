/*
 * Builds the development advertisement, a poster with room for the seconds, and attaches its view.
 * It starts hidden and without a number; Show of the view makes it visible and counts down from
 * the delay given here.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Ads.Local;

namespace Velkor.Zentrix.Ads;

static class TestAdScreenTemplate
{
    const int HideDelaySeconds = 3;

    public static TestAdScreenView Build()
    {
        var seconds = Line("", Styles.Display.Centered());
        return Stack(AdPoster.Build(AdProducts.Next()), seconds.At(Anchor.Bottom, y: 150))
            .OnLayer(ScreenLayer.Advertisement).Fill().Hidden().Named("TestAdScreen")
            .Add(new TestAdScreenView { HideDelaySeconds = HideDelaySeconds, LeftDelaySecondsText = seconds });
    }
}
