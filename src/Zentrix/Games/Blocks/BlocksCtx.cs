using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>What the parts of one game share. What several of them answer is an event here.</summary>
public sealed class BlocksCtx
{
    public BlocksCtx(GameHost host)
    {
        Host = host;
        RemoteConfig = BlocksRemoteConfigVariant.Parse($"{host.Settings}");
        ContentCheck.Run(Config, RemoteConfig);
        Field.Init(Config.BlockConfigs);
        Scene = new(host);
        Messages = new(Scene, host.Bar.Score);
        Haptics = host.Stage.Add(new HapticsQueue());
    }

    public GameHost Host { get; }

    public BlocksScene Scene { get; }

    public Messages Messages { get; }

    public HapticsQueue Haptics { get; }

    public BlocksRemoteConfigVariant RemoteConfig { get; }

    public GameConfig Config => BlocksContent.Config;

    public ObservableValue<GameState> GameState { get; } = new();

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

    public ObservableValue<float> ComboModificator { get; } = new();

    public ReactiveTrigger OnIncreaseCombo { get; } = new();

    public ReactiveTrigger OnSkipCombo { get; } = new();

    public ReactiveTrigger OnResetCombo { get; } = new();

    /// <summary>Nothing fits any more, and the game is to go on.</summary>
    public ReactiveTrigger ClearField { get; } = new();

    public ReactiveTrigger OnClearFieldDoneTrigger { get; } = new();

    /// <summary>The end has been shown; points on their way are due.</summary>
    public ReactiveTrigger OnFinish { get; } = new();
}
