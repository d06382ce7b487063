using System.Numerics;
using Velkor.Engine.Sound;
using Velkor.Zentrix.Games.Blocks.ClearField;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>What the parts of one game share. They never call each other: one raises an event here, others answer it.</summary>
public sealed class BlocksCtx(GameEntryPoint.Ctx host, SceneContext scene)
{
    /// <summary>The clock, the score and all else that the game host keeps.</summary>
    public GameEntryPoint.Ctx Host => host;

    public SceneContext Scene => scene;

    public BlocksRemoteConfigVariant RemoteConfig { get; } = BlocksRemoteConfigVariant.Parse($"{host.remoteConfigJson}");

    public GameConfig Config => BlocksContent.Config;

    public ObservableValue<GameState> GameState { get; } = new();

    /// <summary>Spaced out before they reach the device.</summary>
    public ReactiveEvent<HapticTypes> CallHaptic { get; } = new();

    /// <summary>Off while the field is being cleared.</summary>
    public ObservableValue<bool> InputAllowed { get; } = new(true);

    public Field Field { get; } = new();

    public ObservableValue<int> CurrentWave { get; } = new();

    /// <summary>How many figures and bonuses were used.</summary>
    public ObservableValue<int> PlacedElements { get; } = new();

    public ReactiveTrigger OnSpawnNewWaveCalled { get; } = new();

    public ReactiveEvent<FigureData, int> OnSpawnNewFigure { get; } = new();

    public ReactiveEvent<BonusData, int> OnSpawnNewBonus { get; } = new();

    public ReactiveEvent<FigureView, Vector2> OnTakeFigure { get; } = new();

    public ReactiveEvent<FigureView, Vector2> OnDragFigure { get; } = new();

    public ReactiveEvent<FigureView, Vector2> OnPlaceFigure { get; } = new();

    public ReactiveEvent<FigureView, bool> OnPlaceFigureSuccess { get; } = new();

    public ReactiveEvent<BonusView, Vector2> OnDragBonus { get; } = new();

    public ReactiveEvent<BonusView, Vector2> OnPlaceBonus { get; } = new();

    public ReactiveEvent<BonusView, bool> OnPlaceBonusSuccess { get; } = new();

    public ObservableValue<bool> ComboActive { get; } = new();

    public ObservableValue<uint> ComboSeries { get; } = new();

    public ObservableValue<uint> ComboFailedStreak { get; } = new();

    public ObservableValue<float> ComboModificator { get; } = new();

    public ReactiveTrigger OnIncreaseCombo { get; } = new();

    public ReactiveTrigger OnSkipCombo { get; } = new();

    public ReactiveTrigger OnResetCombo { get; } = new();

    public ObservableCommand<ClearFieldAnimationData> ClearFieldWithAnimationCommand { get; } = new();

    public ReactiveTrigger OnClearFieldDoneTrigger { get; } = new();

    public ReactiveEvent<string, Action> ShowGameOverMessage { get; } = new();

    /// <summary>Points, a word of praise or nothing, and where in the world they were made.</summary>
    public ReactiveEvent<uint, string, Vector2> ShowAddScoreEvent { get; } = new();

    /// <summary>The multiplier and its name.</summary>
    public ReactiveEvent<uint, string> ShowComboMessageEvent { get; } = new();

    /// <summary>What is said over the whole field, and for how many seconds.</summary>
    public ReactiveEvent<string, float> ShowFieldMessage { get; } = new();

    public void PlaySound(Clip clip) => host.playSound.PlayOnce(clip);
}
