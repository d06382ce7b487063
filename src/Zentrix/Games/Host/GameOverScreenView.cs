/*
 * Shows the final score and lets the player leave the game. SetCtx hides the screen and subscribes
 * to the game's state; the finish trigger later shows it and starts the count-up. Score updates
 * and tween steps both go through ShowScore, which keeps the counted share in a field for them to
 * share.
 */
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The end of the game: the score, and the way out with it.</summary>
public sealed class GameOverScreenView : BaseViewBehaviour
{
    const float COUNTING_SECONDS = 0.8f;

    /// <summary>
    /// Share of the score on display, from 0 to 1. It starts at 1 so that scores arriving before
    /// the count-up are shown in full; during the count, a new score appears at the share reached
    /// so far.
    /// </summary>
    float _countedShare = 1;

    public required Node GameOverTitle { get; init; }
    public required Node TimeOverTitle { get; init; }
    public required Label ScoreText { get; init; }
    public required Button ExitGameButton { get; init; }
    public required Node PaidSubmitContainer { get; init; }
    public required Node AdsSubmitContainer { get; init; }

    public readonly record struct Ctx
    {
        public required bool EntryByAds { get; init; }
        public required IReadOnlyReactiveTrigger GameFinishedTrigger { get; init; }
        public required ReadOnlyObservableValue<GameOverExternalReason> GameOverExternalReason { get; init; }
        public required ReadOnlyObservableValue<uint> Score { get; init; }
        public required ReactiveEvent<HapticTypes> CallHaptic { get; init; }
        public required Action ExitGame { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        Node.Own(ctx.GameFinishedTrigger.Subscribe(() =>
        {
            Node.Active = true;
            // The score is read anew at each step, so a change during the count is included in the
            // number it ends on.
            App.Tweens.To(this, view => view._countedShare, (view, share) => view.ShowScore(ctx.Score.Value, share), 1, COUNTING_SECONDS).From(0);
        }));
        Node.Own(ctx.GameOverExternalReason.Subscribe(reason =>
        {
            // Any other reason, NONE included, gets the general title, so the two titles are never
            // visible together.
            TimeOverTitle.Active = reason == Host.GameOverExternalReason.GAME_TIME_IS_UP;
            GameOverTitle.Active = !TimeOverTitle.Active;
        }));
        Node.Own(ctx.Score.Subscribe(score => ShowScore(score, _countedShare)));
        PaidSubmitContainer.Active = !ctx.EntryByAds;
        AdsSubmitContainer.Active = ctx.EntryByAds;
        ExitGameButton.Clicked += () =>
        {
            ctx.CallHaptic.Notify(HapticTypes.LIGHT_IMPACT);
            ctx.ExitGame();
        };
        Node.Active = false;
    }

    // The score runs up from zero when the screen appears.
    void ShowScore(uint score, float countedShare)
    {
        _countedShare = countedShare;
        // The cast drops the fraction: score 999 at share 0.5 gives 499. The product is a double
        // so that large scores stay exact.
        ScoreText.Text = $"{(uint)(score * (double)countedShare):N0}";
    }
}
