using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Tutorial;

/// <summary>The tutorial: a first game starts with two guided swaps, and explains the panels around the field.</summary>
sealed class Match3Tutorial(Match3Game game) : BaseDisposable
{
    const double PauseSeconds = 0.4;

    /// <summary>The cell where the second swap creates a special tile.</summary>
    static readonly Cell Special = new(4, 2);

    TutorialStepScreen? _screen;
    (Cell A, Cell B)? _expectedSwap;

    /// <summary>Returns whether this is the swap that the hand shows. No other is allowed.</summary>
    public bool Allows(Cell a, Cell b)
    {
        if (_expectedSwap != (a, b) && _expectedSwap != (b, a)) return false;
        _expectedSwap = null;
        _screen?.Close();
        return true;
    }

    public async Task RunAsync()
    {
        game.Host.BeginTutorial();
        var (scene, boosters) = (game.Scene, game.Scene.Boosters);
        await SwapAsync("Match3/Lesson.Swap", new(3, 1), new(2, 1));
        await ExplainAsync("Match3/Lesson.Goal", scene.Goal);
        await ExplainAsync("Match3/Lesson.Moves", scene.Moves);
        await SwapAsync("Match3/Lesson.Four", new(4, 3), Special);
        await ExplainAsync("Match3/Lesson.Special", scene.Moves, scene.Field[Special]!);
        BoosterType[] types = [.. game.Puzzle.Boosters.Select(booster => booster.Type)];
        await ExplainAsync("Match3/Lesson.Helpers", [.. types.Select(type => boosters[type])]);
        foreach (var type in types) await ExplainAsync($"Match3/Lesson.{type}", boosters[type]);
        game.Host.EndTutorial();
    }

    /// <summary>The game can end during the tutorial, which is then shown again next time.</summary>
    protected override void OnDispose()
    {
        if (_screen is { IsAlive: true }) _screen.Node.Destroy();
    }

    async Task SwapAsync(string term, Cell a, Cell b)
    {
        Open(new(game.Host, term, [.. CellsAround(a, b).Select(cell => game.Scene.Field[cell]!.Node)], showsHand: true));
        _expectedSwap = (a, b);
        await WhileAlive(_screen!.Closed);
        do await WhileAlive(App.Clock.Game.Delay(PauseSeconds));
        while (!game.AcceptsInput);
    }

    async Task ExplainAsync(string term, params IHasNode[] about)
    {
        using var hold = game.HoldInput();
        Open(new(game.Host, term, [.. about.Select(part => part.Node)]));
        await WhileAlive(_screen!.Closed);
        await WhileAlive(App.Clock.Game.Delay(PauseSeconds));
    }

    /// <summary>Returns the two cells, and all cells that match after the swap.</summary>
    IEnumerable<Cell> CellsAround(Cell a, Cell b)
    {
        var field = game.Puzzle.Field.Copy();
        field.Swap(a, b);
        return field.FindMatches().SelectMany(group => group).Prepend(b).Prepend(a).Distinct();
    }

    void Open(TutorialStepScreen screen)
    {
        _screen = screen;
        screen.Node.SetParent(game.Overlay);
    }
}
