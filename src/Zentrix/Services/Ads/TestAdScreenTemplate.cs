/*
 * Builds the test advertisement: a poster with a countdown label over it, hidden at first and
 * placed on the advertisement layer. Each build asks AdProducts for the next product.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Services.Ads.Local;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Services.Ads;

static class TestAdScreenTemplate
{
    const int HideDelaySeconds = 3;

    public static TestAdScreenView Build()
    {
        // Empty until the view, which gets this label and the delay, writes the seconds.
        var seconds = Line("", Styles.Display.Centered());
        return Stack(AdPoster.Build(AdProducts.Next()), seconds.At(Anchor.Bottom, y: 150))
            .OnLayer(ScreenLayer.Advertisement).Fill().Hidden().Named("TestAdScreen")
            .Add(new TestAdScreenView { HideDelaySeconds = HideDelaySeconds, LeftDelaySecondsText = seconds });
    }
}
