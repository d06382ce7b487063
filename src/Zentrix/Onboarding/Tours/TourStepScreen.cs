using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>One stop of a tour: says why to go on, and its only button leads there. Whoever is in a hurry needn't wait for the words.</summary>
sealed class TourStepScreen : AppScreen
{
    public const double SecondsBeforeWords = 1;

    readonly FadeGroup _fade = new() { Alpha = 0 };

    public TourStepScreen(string item, string term, string button)
    {
        BackButton = MainButton(button);
        BackButton.Clicked += Close;
        ItemPopup(item, $"{term}.Title", Message($"{term}.Message").With(_fade), BackButton).Named("TourStep").Add(this);
    }

    protected override void OnStart() => _fade.FadeTo(1, Pace.Normal).Delay(SecondsBeforeWords).Unscaled();
}
