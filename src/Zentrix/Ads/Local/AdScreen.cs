/*
 * Shows one ad with a countdown and answers whether it was watched to the end. The constructor
 * builds the picture and connects the close button; OnUpdate then lowers _timeLeft frame by frame
 * and derives the seconds in the text and the progress bar from it. When the time is up, End
 * changes the text and shows the close button. The screen stays until it is closed, and the answer
 * is worked out from _timeLeft at the click.
 */
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>
/// An ad. Rewarded ads can be closed at any time, others only when their time is up. The answer is true if the ad was watched until its
/// time was up.
/// </summary>
sealed class AdScreen : AppScreen<bool>
{
    const float RewardedSeconds = 8;
    const float InterstitialSeconds = 4;

    // Limits the frame time: the first frame after the game was hidden includes all that time.
    const float MaxFrameSeconds = 0.1f;

    static readonly PanelStyle Glass = new() { Fill = Palette.Deep.WithAlpha(0.55f), Radius = Corners.Full };

    readonly bool _isRewarded;
    readonly float _duration;
    readonly ObservableValue<int> _secondsLeft;
    readonly ProgressBar _progress;
    readonly Label _message = Line("", Styles.Strong);
    readonly Node _note;
    readonly Button _close = IconButton("close", 104, Glass);
    readonly Particles _confetti = new()
    {
        Style = ParticleStyles.Confetti(260, Palette.GoldLight, Palette.TealLight, Palette.CoralLight, Palette.White),
        IsUnscaled = true,
    };
    float _timeLeft;

    public AdScreen(bool isRewarded)
    {
        _isRewarded = isRewarded;
        _duration = _timeLeft = isRewarded ? RewardedSeconds : InterstitialSeconds;
        _secondsLeft = new((int)_duration);
        // Without a reward the button stays hidden until End shows it.
        _close.Node.Active = isRewarded;
        BackButton = _close;
        // Read at the click, not now: a rewarded ad left after 3 of its 8 seconds has 5 left and
        // answers false.
        _close.Clicked += () => Close(_timeLeft <= 0);

        var bar = new Node("Progress").On(new PanelStyle { Fill = Palette.GoldLight, Radius = Corners.Full }).Fill();
        var track = Stack(bar).Height(12).On(Palette.White.WithAlpha(0.25f));
        _progress = track.Add(new ProgressBar { ProgressBarImage = bar });
        _progress.UpdateProgress(0);
        _note = Row(isRewarded ? Icon("gift", 48) : null, _message).Gap(Spacing.Small).Pad((Spacing.Medium, 0)).Height(104).On(Glass);
        Stack(
            AdPoster.Build(AdProducts.Next()),
            new Node("Confetti").With(_confetti).At(Anchor.Bottom, y: 300),
            Column(track, Row(_note, Spacer(), _close)).Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Medium)).DockTop(220))
            .OnLayer(ScreenLayer.Ad).Fill().Named("Ad").Add(this);
        Node.Own(_secondsLeft.Subscribe(seconds => _message.SetTerm(isRewarded ? "Ads.RewardIn" : "Ads.GoOnIn", seconds)));
    }

    protected override void OnStart() => Node.MoveYTo(0, Pace.Slow).From(-Screen.Size.Y).Ease(Ease.OutCubic).Unscaled();

    protected override void OnUpdate()
    {
        // Once the time is up nothing more is counted, which also keeps End from running twice.
        if (_timeLeft <= 0) return;
        _timeLeft -= Math.Min(App.Clock.UnscaledDeltaTime, MaxFrameSeconds);
        // Rounded up, so 3.2 seconds show as 4, and 0 appears only when the time is up. This must
        // come before End, whose text replaces the countdown.
        _secondsLeft.Value = (int)Math.Ceiling(_timeLeft);
        // The last frame usually overshoots: with -0.04 of 8 seconds left the share would be
        // 1.005, so it is capped at 1.
        _progress.UpdateProgress(Math.Min(1, 1 - _timeLeft / _duration));
        if (_timeLeft <= 0) End();
    }

    void End()
    {
        _message.SetTerm(_isRewarded ? "Ads.RewardEarned" : "Ads.GoOn");
        _note.ScaleTo(1, Pace.Slow).From(1.2f).Ease(Ease.OutBack).Unscaled();
        _close.Node.Active = true;
        if (!_isRewarded) return;
        _confetti.Play();
        App.Sounds.PlayOnce(Clips.Success);
    }
}
