/*
 * Shows a poster of the next product with a large countdown and closes itself when that has run
 * out. The constructor only builds the picture; counting begins in OnStart.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Ads.Local;

namespace Velkor.Zentrix.Ads;

/// <summary>Replaces ads during development. It closes by itself after a few seconds.</summary>
sealed class TestAdScreen : AppScreen
{
    const int HideDelaySeconds = 3;

    readonly Label _secondsLeft = Line("", Styles.Display.Centered());

    public TestAdScreen() =>
        Stack(AdPoster.Build(AdProducts.Next()), _secondsLeft.At(Anchor.Bottom, y: 150))
            .OnLayer(ScreenLayer.Ad).Fill().Named("TestAdScreen").Add(this);

    protected override async void OnStart()
    {
        // Shows 3, 2 and 1 for a second each, in unscaled time; 0 never appears, as the screen
        // closes instead.
        for (var left = HideDelaySeconds; left > 0; left--)
        {
            _secondsLeft.Text = $"{left}";
            await WhileAlive(App.Clock.Unscaled.Delay(1));
        }
        Close();
    }
}
