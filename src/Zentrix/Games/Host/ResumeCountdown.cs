/*
 * Shows the last numbers before play goes on and then calls back. Run builds one sequence with a
 * step for each clip in Clips.Countdown: Show sets the number, its sound and its pop, then the
 * ring turns once. Stop kills the sequence and hides the node, both before a new run and at the
 * end of one.
 */
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts down before the game starts or resumes. The field is visible but blocked, and Escape opens the pause screen.</summary>
sealed class ResumeCountdown : AppScreen
{
    readonly Label _seconds = Line("", Styles.Display.Centered() with { Size = 220 }).Size(300, 260).At(Anchor.Center);
    readonly Image _ring = Image(Pictures.Find("Brand/spinner")).Size(440, 440).At(Anchor.Center);
    readonly GameHost _host;
    Sequence? _countdown;

    public ResumeCountdown(GameHost host)
    {
        _host = host;
        Stack(_ring, _seconds).Fill().On(Palette.Deep.WithAlpha(0.55f)).Covers().Named("ResumeCountdown").Hidden().Add(this);
    }

    public override bool GoBack() => _host.GoBack();

    public void Run(Action ended)
    {
        Stop();
        Node.Active = true;
        _countdown = this.Sequence();
        for (var i = Clips.Countdown.Count; i > 0; i--)
        {
            // The calls run later and would share the loop variable, so without this copy they
            // would all show 0.
            var seconds = i;
            _countdown.Call(() => Show(seconds));
            _countdown.Append(_ring.RotateTo(-360, 1).From(0).Ease(Ease.Linear));
        }
        // Standstill holds App.Clock until the countdown has ended, so this has to run on unscaled
        // time.
        _countdown.Unscaled().OnComplete(() =>
        {
            Stop();
            App.Sounds.PlayOnce(Clips.CountdownGo);
            ended();
        });
    }

    public void Stop()
    {
        _countdown?.Kill();
        Node.Active = false;
    }

    void Show(int seconds)
    {
        // Counted from the end: 1 plays the last clip, and with three clips 3 plays the first.
        App.Sounds.PlayOnce(Clips.Countdown[^seconds]);
        _seconds.Text = $"{seconds}";
        _seconds.ScaleTo(1, Pace.Slow).From(1.6f).Ease(Ease.OutBack).Unscaled();
    }
}
