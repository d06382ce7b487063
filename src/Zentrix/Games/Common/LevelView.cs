using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Common;

/// <summary>
/// What the older arcade games know of their host. There is no such host any more: until somebody fills it, its events
/// stay silent and its calls reach nobody.
/// </summary>
public sealed class LevelView : BaseViewBehaviour
{
    Ctx? _ctx;

    public event Action? OnGameStarted;
    public event Action<bool>? GamePaused;
    public event Action<GameOverExternalReason>? GameOverExternal;

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveTrigger gameStartedTrigger { get; init; }
        public required IReadOnlyReactiveEvent<GameOverExternalReason> gameOverExternalEvent { get; init; }
        public required ReactiveTrigger gameFinishTrigger { get; init; }
        public required ReadOnlyObservableValue<bool> gamePaused { get; init; }
        public required ReadOnlyObservableValue<uint> gameScore { get; init; }
        public required ReactiveEvent<uint> addScoreEvent { get; init; }
        public required ReactiveEvent<uint> addScoreNoMultiplierEvent { get; init; }
        public required ReactiveTrigger resetScoreMultiplier { get; init; }
        public required ReactiveEvent<HapticTypes> callHaptic { get; init; }
        public required ReactiveEvent<PlaySoundData> playSound { get; init; }
        public required ReactiveEvent<StopSoundData> stopSound { get; init; }
    }

    public uint GameScore => _ctx?.gameScore.Value ?? 0;

    public void SetCtx(Ctx ctx)
    {
        _ctx = ctx;
        Node.Own(ctx.gameOverExternalEvent.Subscribe(reason => GameOverExternal?.Invoke(reason)));
        Node.Own(ctx.gameStartedTrigger.Subscribe(() => OnGameStarted?.Invoke()));
        Node.Own(ctx.gamePaused.Subscribe(isPaused => GamePaused?.Invoke(isPaused)));
    }

    public void AddScore(uint addedScore) => _ctx?.addScoreEvent.Notify(addedScore);

    public void AddScoreNoMultiplier(uint addedScore) => _ctx?.addScoreNoMultiplierEvent.Notify(addedScore);

    public void ResetScoreMultiplier() => _ctx?.resetScoreMultiplier.Notify();

    public void FinishGame() => _ctx?.gameFinishTrigger.Notify();

    public void CallHaptic(HapticTypes type) => _ctx?.callHaptic.Notify(type);

    public void PlaySound(PlaySoundData data) => _ctx?.playSound.Notify(data);

    public void StopSound(StopSoundData data) => _ctx?.stopSound.Notify(data);

    protected override void OnStart() => Debug.LogError("LevelView is obsolete");
}
