using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

public sealed class GameTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task A_game_is_played_with_the_finger_to_its_end(int seed)
    {
        using var table = new Match3Table(seed);
        table.Await();
        while (table.Match.IsFree)
        {
            table.Game.Run(0.3);
            Assert.True(table.ShowsField());
            var (a, b) = table.Puzzle.Field.PossibleSwaps().First();
            table.Drag(a, b);
            table.Await();
        }

        table.Game.Run(8);
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Puzzle.Score, (await table.Result).Score);
    }

    static GoalCard Goal() => new(BlockColor.Green);
}
