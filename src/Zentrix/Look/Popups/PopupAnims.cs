using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Look.Popups;

/// <summary>Lets the popups of the kit come and go softly.</summary>
static class PopupAnims
{
    public static FadeGroup AddTo(Node popup)
    {
        var fade = new FadeGroup();
        popup.Add(fade);
        popup.Add(new TweenSet
        {
            { nameof(AnimTag.ShowAnim), fade.FadeTo(1, Pace.Quick).From(0) },
            { nameof(AnimTag.HideAnim), fade.FadeTo(0, Pace.Normal) },
            { nameof(AnimTag.HideAnim), popup.Children[0].ScaleTo(0.9f, Pace.Normal) },
        });
        return fade;
    }
}
