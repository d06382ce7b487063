using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The bar above the game: time, score and the way to a pause.</summary>
public sealed class GameInfoScreenView : BaseViewBehaviour
{
    public required TimerView TimerView { get; init; }
    public UnitsGameScoreView? UnitsGameScoreView { get; init; }
    public required Button PauseButton { get; init; }

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<uint> Score { get; init; }
        public required ReactiveEvent<HapticTypes> CallHaptic { get; init; }
        public required ObservableValue<bool> GamePaused { get; init; }
        public required ReadOnlyObservableValue<TimeSpan?> GameOverTimeLeft { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        TimerView.SetCtx(new() { GameOverTimeLeft = ctx.GameOverTimeLeft });
        UnitsGameScoreView?.SetCtx(new() { Score = ctx.Score });
        PauseButton.Clicked += () =>
        {
            ctx.CallHaptic.Notify(HapticTypes.LIGHT_IMPACT);
            ctx.GamePaused.Value = true;
        };
    }
}
