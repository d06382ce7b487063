using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Platform;
using Velkor.Engine.Text;
using Velkor.Engine.World;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Blocks.Combos;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Popups;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Games.Host;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Builds the scene of the block puzzle.</summary>
public static class BlocksScene
{
    public const string Name = "Blocks";

    /// <summary>How many units of the screen a cell takes.</summary>
    public const float CellSize = 120;

    const float FieldSize = Field.Side * CellSize;

    /// <summary>Where the field's lower left corner is on the screen.</summary>
    static readonly Vector2 FieldCorner = new((Screen.Size.X - FieldSize) / 2, 480);

    /// <summary>Where points fly to.</summary>
    static readonly Vector2 ScorePlace = new(Screen.Size.X / 2, 1740);

    static readonly Vector2 SlotsCenter = new(0, -2.05f);

    /// <summary>Drift up through the night around the field.</summary>
    static readonly ParticleStyle Lights = new()
    {
        Picture = Shapes.Glow,
        Glows = true,
        Rate = 2.5f,
        Loops = true,
        Area = ParticleArea.Box(Screen.Size.X, Screen.Size.Y),
        Spread = 60,
        Speed = new(12, 45),
        Size = new(24, 90),
        Lifetime = new(5, 9),
        Colors = [Palette.Violet, Palette.Soft, Palette.TealLight, Palette.GoldLight],
        ColorOverLife = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0)],
    };

    public static void Build(Scene scene)
    {
        var root = scene.Root;
        root.Add(new Image { Picture = Pictures.Find("Brand/night") });
        root.AddChild("Lights").Fill().Add(new Particles { Style = Lights, AutoPlay = true });
        var world = root.Instantiate(World);
        // The last seconds lie below all that the game has to say.
        var countdown = root.Instantiate(RemainingTimeTemplates.Countdown);
        var info = root.Instantiate(GameInfoScreenTemplate.Build);
        root.Add(new BlocksEntryPoint
        {
            SceneContext = Context(root, world, info),
            TargetOrientation = ScreenOrientation.Portrait,
            PauseScorePenaltySettings = new(freePauseCount: 3, scorePenalty: 100),
            GameOverTimerView = root.Add(new GameOverTimerView { DurationInSeconds = 180 }),
            GameInfoScreenView = info,
            RemainingTimeCountdownPopupScreen = countdown,
            RemainingTimeNotificationPopupScreen = root.Instantiate(RemainingTimeTemplates.Notification),
            GamePauseTimerScreenView = root.Instantiate(GamePauseTimerScreenTemplate.Build),
            GameOverScreenView = root.Instantiate(GameOverScreenTemplate.Build),
        });
    }

    /// <summary>The field and the slots, and what flies above them.</summary>
    static Camera World()
    {
        var camera = new Node("World").Fill().Add(new Camera
        {
            HalfHeight = Screen.Size.Y / 2 / CellSize,
            Center = (Screen.Size / 2 - FieldCorner) / CellSize,
        });
        var destroyedBlocks = new DestroyedBlocksView();
        new Node("Field") { Parent = camera }.Add(new FieldView { DestroyedBlocks = destroyedBlocks });
        new Node("DestroyedBlocks") { Parent = camera }.Add(destroyedBlocks);
        new Node("FigurePanel") { Position = SlotsCenter, Parent = camera }.Add(new FigurePanelView());
        return camera;
    }

    static SceneContext Context(Node root, Camera world, GameInfoScreenView info)
    {
        // The clock shows itself whenever it moves, so what hides it lies around it.
        var timerPanel = Stack(info.TimerView).Fill().Named("TimerPanel");
        timerPanel.SetParent(info.Node);
        return new()
        {
            Camera = world,
            FieldView = world.Node.Find<FieldView>()!,
            FigurePanelView = world.Node.Find<FigurePanelView>()!,
            EffectsRoot = world.Node.AddChild("Effects"),
            TutorialHand = world.Node.Instantiate(Hand),
            TimerPanel = timerPanel,
            PauseButton = info.PauseButton,
            Score = info.UnitsGameScoreView!,
            ComboScreenView = root.Instantiate(ComboBar),
            ScorePopupScreen = PopupScreen(root, () => MessageTemplates.Score(ScorePlace)),
            ComboPopupScreen = PopupScreen(root, MessageTemplates.Combo),
            FieldPopupScreen = PopupScreen(root, MessageTemplates.Field),
            DeathPopupScreen = PopupScreen(root, MessageTemplates.GameOver),
            TutorialScreen = root.Instantiate(TutorialScreen),
        };
    }

    static ComboScreenView ComboBar()
    {
        var text = Line("x1", Styles.Heading.Centered());
        var flame = Icon("fire", 56, Palette.Gold);
        var bar = new Node("Bar").Add(new Panel { Style = Surfaces.Gold with { Radius = Corners.Full, LowerEdge = default } });
        (bar.Node.AnchorMin, bar.Node.AnchorMax, bar.Node.Pivot) = (default, new(0, 1), default);
        var track = Stack(bar).Height(28).Grow().On(Surfaces.Well with { Radius = Corners.Full });
        return Row(flame, track, text.Size(110, 60)).Gap(Room.Small).Size(FieldSize, 64).At(Anchor.Top, 0, -360)
            .Add(new ComboScreenView { ComboFlame = flame.Node, ComboText = text, ProgressBar = bar });
    }

    static PopupScreenView PopupScreen(Node root, Template<BasePopupView> template)
    {
        var place = Stack().Fill().Named("Messages");
        place.SetParent(root);
        return place.Add(new PopupScreenView { PopupViewsRoot = place, PopupViewTemplate = template });
    }

    static TutorialHandView Hand()
    {
        var lift = new Vector2(0, BlocksContent.Config.FigureYPositionOffset);
        var node = new Node("Hand");
        var figure = new Node("Figure") { Position = lift, Parent = node };
        Vector2[] corners = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, 0.5f)];
        var finger = new Node("Finger") { SizeDelta = new(1.3f, 1.6f), Pivot = new(0.44f, 1), Parent = node };
        finger.Add(new Image { Picture = Pictures.Find("Blocks/hand") });
        return node.Hidden().Add(new TutorialHandView
        {
            Fade = node.Add(new FadeGroup { BlocksPointer = false }),
            Finger = finger,
            Figure = figure.Add(new FadeGroup()),
            Blocks = [.. corners.Select(corner => new Node("Block") { SizeDelta = Vector2.One, Position = corner, Parent = figure }.Add(new Image()))],
            From = new(Field.Side / 2f, SlotsCenter.Y),
            To = new Vector2(Field.Side / 2f) - lift,
        });
    }

    static TutorialScreenView TutorialScreen()
    {
        var time = Line("", Styles.Display.In(Palette.GoldLight).Centered());
        var button = MainButton("Blocks/Tutorial.Start", "play");
        var screen = Stack(
            Card(Term("Blocks/Tutorial.Title", Styles.Title.Centered()), Term("Blocks/Tutorial.Text", Styles.Body.In(Palette.Soft).Centered()), time, button)
                .FitHeight().Size(860, 0).At(Anchor.Center))
            .Fill().On(Palette.Dim).Covers();
        screen.Add(new FadeGroup());
        return screen.Add(new TutorialScreenView { TimerText = time, Button = button });
    }
}
