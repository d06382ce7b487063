using Velkor.Engine.Tweens;
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts down before the game goes on.</summary>
public sealed class GamePauseTimerScreenView : BaseViewBehaviour
{
    public const uint TimerSeconds = 3;

    Sequence? _countdown;

    public required Label TimerSecondsText { get; init; }

    /// <summary>Makes a full turn each second.</summary>
    public required Node LoadingImage { get; init; }

    public readonly record struct Ctx
    {
        /// <summary>Carries what is to happen at the end.</summary>
        public required IReadOnlyReactiveEvent<Action> showPauseTimerScreen { get; init; }

        /// <summary>A new pause calls the countdown off.</summary>
        public required ReadOnlyObservableValue<bool> gamePaused { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        Node.Own(ctx.showPauseTimerScreen.Subscribe(Show));
        Node.Own(ctx.gamePaused.Subscribe(isPaused =>
        {
            if (isPaused) Hide();
        }));
        Node.Active = false;
    }

    void Show(Action onTimerEnd)
    {
        Hide();
        Node.Active = true;
        _countdown = this.Sequence();
        for (var seconds = TimerSeconds; seconds > 0; seconds--)
        {
            var text = $"{seconds}";
            _countdown
                .Call(() => TimerSecondsText.Text = text)
                .Append(LoadingImage.RotateTo(-360, 1).From(0).Ease(Ease.Linear));
        }
        _countdown.Unscaled().OnComplete(() =>
        {
            Hide();
            onTimerEnd();
        });
    }

    void Hide()
    {
        _countdown?.Kill();
        Node.Active = false;
    }
}
