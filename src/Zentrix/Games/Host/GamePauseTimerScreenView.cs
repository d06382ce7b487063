/*
 * Plays a countdown with a number, a sound and a full turn of the ring for each second, then runs
 * the action that came with the request. A request on showPauseTimerScreen starts it, and a new
 * pause stops it through Hide. An action that was called off is dropped, so resuming takes a new
 * request.
 */
using Velkor.Engine.Sound;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts down before the game goes on.</summary>
public sealed class GamePauseTimerScreenView : BaseViewBehaviour
{
    /// <summary>
    /// The latest countdown, kept so that Hide can kill it. It may be one that has already ended.
    /// </summary>
    Sequence? _countdown;

    public required Label TimerSeconds { get; init; }

    /// <summary>Makes a full turn each second.</summary>
    public required Node LoadingImage { get; init; }

    public readonly record struct Ctx
    {
        public required SoundsContent SoundsContent { get; init; }
        public required ReactiveEvent<PlaySoundData> PlaySound { get; init; }

        /// <summary>Carries what is to happen at the end.</summary>
        public required IReadOnlyReactiveEvent<Action> showPauseTimerScreen { get; init; }

        /// <summary>A new pause calls the countdown off.</summary>
        public required ReadOnlyObservableValue<bool> gamePaused { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        Node.Own(ctx.showPauseTimerScreen.Subscribe(onTimerEnd => Show(ctx, onTimerEnd)));
        Node.Own(ctx.gamePaused.Subscribe(isPaused =>
        {
            if (isPaused) Hide();
        }));
        Node.Active = false;
    }

    void Show(Ctx ctx, Action onTimerEnd)
    {
        // Ends a countdown that is still running, so that two never overlap and only the latest
        // action is run.
        Hide();
        Node.Active = true;
        Clip[] sounds = [ctx.SoundsContent.OnTimer3SecSound, ctx.SoundsContent.OnTimer2SecSound, ctx.SoundsContent.OnTimer1SecSound];
        TimerSeconds.Text = $"{sounds.Length}";
        _countdown = this.Sequence();
        for (var i = 0; i < sounds.Length; i++)
        {
            // Copied for each pass because the callbacks run later, when the shared loop variable
            // has already reached its end. The three passes give 3, 2 and 1.
            var (sound, secondsLeft) = (sounds[i], sounds.Length - i);
            _countdown.Call(() =>
            {
                ctx.PlaySound.PlayOnce(sound);
                TimerSeconds.Text = $"{secondsLeft}";
                // This tween isn't part of the sequence, so it needs its own Unscaled.
                TimerSeconds.ScaleTo(1, Pace.Slow).From(1.6f).Ease(Ease.OutBack).Unscaled();
            });
            // The turn lasts one second, and that is what spaces the numbers a second apart.
            _countdown.Append(LoadingImage.RotateTo(-360, 1).From(0).Ease(Ease.Linear));
        }
        _countdown.Unscaled().OnComplete(() =>
        {
            // Comes before the action: if that asked for a new countdown, hiding afterwards would
            // kill it.
            Hide();
            ctx.PlaySound.PlayOnce(Clips.CountdownGo);
            onTimerEnd();
        });
    }

    void Hide()
    {
        _countdown?.Kill();
        Node.Active = false;
    }
}
