/*
 * Runs the countdown of an advertisement and reports to its owner through the callbacks in Ctx.
 * SetCtx has to come first: before it _timeLeft is 0, so OnUpdate does nothing. From then on each
 * frame lowers _timeLeft and updates text and bar, until End shows the close button and calls
 * timeIsUp. The view doesn't remove itself; that is up to the owner when close is called.
 */
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>An advertisement on the screen. One with a reward may be left at any time, the others when their time is up.</summary>
sealed class AdScreenView : BaseViewBehaviour
{
    const float RewardedTime = 8;
    const float InterstitialTime = 4;

    // The first frame after the game was hidden takes as long as that did.
    const float LongestFrame = 0.1f;

    readonly ObservableValue<int> _secondsLeft = new();
    Ctx _ctx;
    float _time;
    float _timeLeft;
    /// <summary>
    /// What keeps the message up to date at present: first the countdown, after End the closing
    /// text.
    /// </summary>
    IDisposable? _text;

    public required ProgressBar Progress { get; init; }
    public required Node Note { get; init; }
    public required Node Gift { get; init; }
    public required Label Message { get; init; }
    public required Button CloseButton { get; init; }
    public required Particles Confetti { get; init; }

    public readonly record struct Ctx
    {
        public required bool isRewarded { get; init; }
        public required Action timeIsUp { get; init; }
        public required Action close { get; init; }
    }

    /// <summary>
    /// Call it once for each view, as every call adds another handler to the close button.
    /// </summary>
    public void SetCtx(Ctx ctx)
    {
        _ctx = ctx;
        _time = _timeLeft = ctx.isRewarded ? RewardedTime : InterstitialTime;
        Gift.Active = CloseButton.Node.Active = ctx.isRewarded;
        CloseButton.Clicked += ctx.close;
        _secondsLeft.Value = (int)_time;
        Progress.UpdateProgress(0);
        Node.MoveYTo(0, Pace.Slow).From(-Screen.Size.Y).Ease(Ease.OutCubic).Unscaled();
        _text = Message.FromReactiveLocalizedText(ctx.isRewarded ? "Ads.RewardIn" : "Ads.GoOnIn", _secondsLeft, (text, seconds) => string.Format(text, seconds));
    }

    protected override void OnUpdate()
    {
        // Covers the time before SetCtx as well as the time after End, so End runs once.
        if (_timeLeft <= 0) return;
        _timeLeft -= Math.Min(App.Clock.UnscaledDeltaTime, LongestFrame);
        // Rounded up: 2.01 seconds left show as 3, and 0 comes only at the end.
        _secondsLeft.Value = (int)Math.Ceiling(_timeLeft);
        Progress.UpdateProgress(Math.Min(1, 1 - _timeLeft / _time));
        if (_timeLeft <= 0) End();
    }

    protected override void OnDestroyed()
    {
        // Needed when the advertisement is left early, while the countdown text is still bound.
        _text?.Dispose();
        base.OnDestroyed();
    }

    void End()
    {
        // The countdown has to let go of the message before the closing text takes it over.
        _text?.Dispose();
        _text = Message.FromLocalizedText(_ctx.isRewarded ? "Ads.RewardEarned" : "Ads.GoOn");
        Note.ScaleTo(1, Pace.Slow).From(1.2f).Ease(Ease.OutBack).Unscaled();
        CloseButton.Node.Active = true;
        if (_ctx.isRewarded)
        {
            Confetti.Play();
            App.Sounds.PlayOnce(Clips.Success);
        }
        // Last, so the owner hears of it when the button and the closing text are already in
        // place.
        _ctx.timeIsUp();
    }
}
