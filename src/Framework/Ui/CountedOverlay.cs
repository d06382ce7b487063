using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Framework.Ui;

/// <summary>
/// A cover that several may ask for at once: it comes up at once, stays a moment so that it doesn't flash, and fades when
/// the last one has let go. Until it is gone it takes all presses.
/// </summary>
public sealed class CountedOverlay(FadeGroup group)
{
    int _requests;
    double _shownAt;

    public event Action? Gone;

    public bool IsUp { get; private set; }

    public void Show()
    {
        _requests++;
        if (IsUp) return;
        IsUp = true;
        App.Tweens.Complete(group);
        Block(true);
        group.Alpha = 1;
        _shownAt = App.Clock.RealTime;
    }

    /// <summary>Lets go of one request; what was never asked for changes nothing.</summary>
    public void Hide(float shortestStay, float fadeDuration)
    {
        _requests = Math.Max(0, _requests - 1);
        if (_requests > 0 || !IsUp) return;
        IsUp = false;
        App.Tweens.Complete(group);
        var left = Math.Max(0, shortestStay - (App.Clock.RealTime - _shownAt));
        group.FadeTo(0, fadeDuration).Delay(left).Unscaled().OnComplete(() =>
        {
            Block(false);
            Gone?.Invoke();
        });
    }

    public void HideAtOnce()
    {
        group.Alpha = 0;
        Block(false);
    }

    void Block(bool blocks) => group.BlocksPointer = group.Interactable = blocks;
}
