using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>The tutorial: a first game starts with three waves that show how to play, while the clock is stopped.</summary>
sealed class BlocksTutorial : BaseDisposable
{
    public const int WaveCount = 3;

    /// <summary>The last wave shows no hand, since the player then knows where the figure goes.</summary>
    const int WavesWithHand = 2;

    const int Square = 6;
    const int Slot = 1;
    const double FieldDelay = 0.1;

    /// <summary>Lets the player see how the points of the last wave, the first big ones, reach the score.</summary>
    const double EndDelay = 2.6;

    static readonly Cell Hole = new(3, 3);

    /// <summary>The IDs of the yellow, green and blue blocks.</summary>
    static readonly int[] Colors = [6, 2, 1];

    /// <summary>The fields, row by row from the top; digits are the IDs of blocks. The figure goes into the hole in the middle.</summary>
    static readonly string[][] Fields =
    [
        [
            "...55...",
            "...33...",
            "...11...",
            "........",
            "........",
            "...22...",
            "...44...",
            "...66...",
        ],
        [
            "........",
            "........",
            "........",
            "642..135",
            "642..135",
            "........",
            "........",
            "........",
        ],
        [
            "...66...",
            "...66...",
            "...66...",
            "555..555",
            "555..555",
            "...66...",
            "...66...",
            "...66...",
        ],
    ];

    readonly BlocksGame _game;
    int _waveNumber;

    public BlocksTutorial(BlocksGame game)
    {
        _game = game;
        game.Host.BeginTutorial();
        ShowClockAndPause(false);
    }

    TutorialHandView Hand => _game.Scene.TutorialHand;

    /// <summary>Returns a wave with a single square, and fills the field so that the square completes lines.</summary>
    public Wave Next(int number)
    {
        _waveNumber = number;
        // Uses unscaled time, so that the first field is complete when the countdown ends.
        Own(App.Clock.Unscaled.After(FieldDelay, FillField));
        var color = _game.Config.FindBlock(Colors[number]);
        var figure = _game.Config.FigureConfigs.First(config => config.Id == Square).GetData();
        figure.FillWith(color);
        Hand.SetColor(color.Sprite);
        ShowHand();
        var wave = new Wave();
        wave.Figures[Slot] = figure;
        return wave;
    }

    public void ShowHand() => Hand.Node.Active = _waveNumber < WavesWithHand;

    public void HideHand() => Hand.Node.Active = false;

    /// <summary>
    /// Returns the cell where a figure lands if the player drops it on this one. While the hand is shown, a figure that is at most one cell
    /// off snaps into the hole, and it can't be placed anywhere else.
    /// </summary>
    public Cell? Snap(Cell? anchor)
    {
        if (_waveNumber >= WavesWithHand) return anchor;
        return anchor - Hole is { X: >= -1 and <= 1, Y: >= -1 and <= 1 } ? Hole : null;
    }

    public void ReportDrops(int drops)
    {
        if (drops <= WaveCount) _game.Host.Analytics.TutorialStep($"core_blocks_square_{drops}");
    }

    /// <summary>Completes when the player starts the real game.</summary>
    public async Task EndAsync()
    {
        await WhileAlive(App.Clock.Game.Delay(EndDelay));
        var screen = new TutorialOverScreen(_game.Host);
        screen.Node.SetParent(_game.Host.Overlay);
        await screen.Closed;
        _game.Host.Analytics.TutorialStep("core_blocks_timer");
        _game.Host.EndTutorial();
        ShowClockAndPause(true);
    }

    void FillField()
    {
        foreach (var block in _game.Field.BlocksData)
        {
            var id = Fields[_waveNumber][Field.Side - 1 - block.Cell.Y][block.Cell.X];
            if (id == '.') continue;
            (block.Id, block.Type) = (id - '0', BlockType.Simple);
            _game.Scene.FieldView[block.Cell].Appear(_game.Config.FindBlock(block.Id).Sprite);
        }
    }

    void ShowClockAndPause(bool isShown)
    {
        _game.Host.Bar.Clock.Active = isShown;
        _game.Host.Bar.PauseButton.Node.Active = isShown;
    }
}
