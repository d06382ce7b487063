using Velkor.Engine.World;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Blocks.Combos;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Tutorial;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>The things of the scene that the game moves.</summary>
public sealed class SceneContext
{
    public required Camera Camera { get; init; }

    public required FieldView FieldView { get; init; }

    public required FigurePanelView FigurePanelView { get; init; }

    /// <summary>What flies above the field, in world units.</summary>
    public required Node EffectsRoot { get; init; }

    public required ComboScreenView ComboScreenView { get; init; }

    /// <summary>Where the points go.</summary>
    public required Node Score { get; init; }

    public required PopupScreenView ScorePopupScreen { get; init; }

    public required PopupScreenView ComboPopupScreen { get; init; }

    public required PopupScreenView FieldPopupScreen { get; init; }

    public required PopupScreenView DeathPopupScreen { get; init; }

    public required TutorialHandView TutorialHand { get; init; }

    public required TutorialScreenView TutorialScreen { get; init; }

    public required Node TimerPanel { get; init; }

    public required Node PauseButton { get; init; }
}
