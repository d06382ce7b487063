using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Tutorial;

/// <summary>A first game begins with two swaps that show how it is played, and a word about what is around the field.</summary>
sealed class Lessons(Match3Game game)
{
    const double Pause = 0.4;

    LessonScreen? _screen;
    (Cell A, Cell B)? _wanted;

    /// <summary>No other swap counts; the hand goes on showing which.</summary>
    public bool Allows(Cell a, Cell b)
    {
        if (_wanted != (a, b) && _wanted != (b, a)) return false;
        _wanted = null;
        _screen?.Close();
        return true;
    }

    /// <summary>Time doesn't count until it is over.</summary>
    public async Task RunAsync()
    {
        using var clock = game.Host.HoldClock();
        var (scene, boosters) = (game.Scene, game.Scene.Boosters);
        await SwapAsync("Match3/Lesson.Swap", new(3, 1), new(2, 1));
        await TellAsync("Match3/Lesson.Goal", scene.Goal);
        await TellAsync("Match3/Lesson.Moves", scene.Moves);
        await SwapAsync("Match3/Lesson.Four", new(4, 3), new(4, 2));
        await TellAsync("Match3/Lesson.ExtraMove", scene.Moves);
        await TellAsync("Match3/Lesson.Boosters", boosters);
        foreach (var type in game.Puzzle.Boosters.Select(booster => booster.Type)) await TellAsync($"Match3/Lesson.{type}", boosters[type]);
        game.Host.EndLessons();
    }

    async Task SwapAsync(string term, Cell a, Cell b)
    {
        Open(new(game.Host, term, [.. CellsAround(a, b).Select(cell => game.Scene.Field[cell]!.Node)], showsHand: true));
        _wanted = (a, b);
        await game.Keep(_screen!.Closed);
        do await game.Keep(App.Clock.Game.Delay(Pause));
        while (!game.IsFree);
    }

    async Task TellAsync(string term, Node about)
    {
        using var hold = game.HoldInput();
        Open(new(game.Host, term, [about]));
        await game.Keep(_screen!.Closed);
        await game.Keep(App.Clock.Game.Delay(Pause));
    }

    /// <summary>The two, and those that they will match with.</summary>
    IEnumerable<Cell> CellsAround(Cell a, Cell b)
    {
        var field = game.Puzzle.Field.Copy();
        field.Swap(a, b);
        return field.FindMatches().SelectMany(group => group).Prepend(b).Prepend(a).Distinct();
    }

    void Open(LessonScreen screen)
    {
        _screen = screen;
        screen.Node.SetParent(game.Front);
    }
}
