using Velkor.Engine.Drawing;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Sessions;

/// <summary>The spinner that covers the menu during a request.</summary>
sealed class WaitingScreen : Component
{
    // Minimum display time, to avoid flickering.
    const float MinVisibleSeconds = 0.6f;
    const float FadeDuration = 0.225f;

    readonly CountedOverlay _overlay;

    public WaitingScreen()
    {
        var fade = new FadeGroup();
        var plate = Stack(Spinner(132)).Size(248, 248).On(Surfaces.Card with { Radius = CornerRadius.Popup });
        Stack(plate).Fill().On(Palette.Dim).Covers().With(fade).Named("WaitingScreen").Add(this);
        _overlay = new(fade, MinVisibleSeconds, FadeDuration);
    }

    public IDisposable Show() => _overlay.Show();
}
