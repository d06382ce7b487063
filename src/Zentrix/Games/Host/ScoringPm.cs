/*
 * Applies point events and pauses to the score that the context shares with others. The
 * constructor makes the subscriptions, and ChargePause uses up a free pause before it takes
 * points.
 */
namespace Velkor.Zentrix.Games.Host;

/// <summary>Keeps the score: it adds the game's points and takes some for each pause beyond the free ones.</summary>
public sealed class ScoringPm : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ObservableValue<ushort> freePausesLeft { get; init; }
        public required uint scorePenalty { get; init; }
        public required ReadOnlyObservableValue<bool> gamePause { get; init; }
        public required IReadOnlyReactiveTrigger gameFinished { get; init; }
        public required ObservableValue<uint> score { get; init; }
        public required IReadOnlyReactiveEvent<uint> addScoreEvent { get; init; }
    }

    public ScoringPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.addScoreEvent.Subscribe(points => ctx.score.Value += points));
        var gamePauseHandler = AddUnsafe(ctx.gamePause.Subscribe(ChargePause));
        // Pauses after the end of the game cost nothing, while points are still added.
        AddUnsafe(ctx.gameFinished.Subscribe(gamePauseHandler.Dispose));
    }

    void ChargePause(bool isPaused)
    {
        if (!isPaused) return;
        // The score is unsigned and would wrap below zero: a penalty of 50 takes only 30 from a
        // score of 30.
        if (_ctx.freePausesLeft.Value > 0) _ctx.freePausesLeft.Value--;
        else _ctx.score.Value -= Math.Min(_ctx.scorePenalty, _ctx.score.Value);
    }
}
