using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Reactive;
using Velkor.Engine.Tweens;

namespace Velkor.Framework.Ui;

/// <summary>
/// A reference-counted overlay: it appears with the first request, stays for a minimum time to avoid flicker, and fades out after the last
/// one is released. It blocks all input until it is gone.
/// </summary>
public sealed class CountedOverlay
{
    readonly FadeGroup _group;
    readonly float _minVisibleSeconds;
    readonly float _fadeDuration;
    readonly ReferenceCount _requests = new();
    double _shownAt;

    public CountedOverlay(FadeGroup group, float minVisibleSeconds, float fadeDuration)
    {
        (_group, _minVisibleSeconds, _fadeDuration) = (group, minVisibleSeconds, fadeDuration);
        group.Alpha = 0;
        Block(false);
        _requests.IsHeld.SubscribeToChanges(isHeld =>
        {
            App.Tweens.Complete(group);
            if (isHeld) Appear();
            else Disappear();
        });
    }

    /// <summary>Stays true until the overlay has faded out.</summary>
    public bool IsVisible => _group.Alpha > 0;

    public IDisposable Show() => _requests.Acquire();

    void Appear()
    {
        Block(true);
        _group.Alpha = 1;
        _shownAt = App.Clock.RealTime;
    }

    void Disappear()
    {
        var remaining = Math.Max(0, _minVisibleSeconds - (App.Clock.RealTime - _shownAt));
        _group.FadeTo(0, _fadeDuration).Delay(remaining).Unscaled().OnComplete(() => Block(false));
    }

    void Block(bool blocks) => _group.BlocksPointer = _group.Interactable = blocks;
}
