using System.Numerics;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>The view of the game: field, slots, combo and messages.</summary>
public sealed class BlocksScene : Component
{
    /// <summary>The size of a cell in screen units.</summary>
    public const float CellSize = 120;

    const float FieldSize = Field.Side * CellSize;

    /// <summary>The screen position of the field's lower left corner.</summary>
    static readonly Vector2 FieldCorner = new((Screen.Size.X - FieldSize) / 2, 480);

    static readonly Vector2 SlotsCenter = new(0, -2.05f);

    public BlocksScene(BlocksGame game)
    {
        var host = game.Host;
        host.GameRoot.Add(this);
        NightSky.AddTo(host.GameRoot);
        Camera = host.GameRoot.AddChild("World").Fill().Add(new Camera
        {
            HalfHeight = Screen.Size.Y / 2 / CellSize,
            Center = (Screen.Size / 2 - FieldCorner) / CellSize,
        });
        var destroyedBlocks = new DestroyedBlocksView();
        FieldView = Camera.Node.AddChild("Field").Add(new FieldView(game.Field, game.Config, destroyedBlocks));
        Camera.Node.AddChild("DestroyedBlocks").Add(destroyedBlocks);
        Slots = Camera.Node.Instantiate(() => new SlotsPanel(game));
        Slots.Node.Position = SlotsCenter;
        EffectsRoot = Camera.Node.AddChild("Effects");
        TutorialHand = Camera.Node.Instantiate(() => new TutorialHandView(new(Field.Side / 2f, SlotsCenter.Y)));
        var settings = game.Settings;
        var combo = new Combo(settings.ComboModeActivationSeries, settings.ComboModeShutdownSeries, settings.ComboMultiplier);
        Combo = host.Overlay.Instantiate(() => new ComboBar(this, combo));
        Messages = new(host, Camera);
    }

    public Camera Camera { get; }

    public FieldView FieldView { get; }

    public SlotsPanel Slots { get; }

    /// <summary>The root of the effects in front of the field, in world units.</summary>
    public Node EffectsRoot { get; }

    public TutorialHandView TutorialHand { get; }

    public ComboBar Combo { get; }

    public Messages Messages { get; }
}
