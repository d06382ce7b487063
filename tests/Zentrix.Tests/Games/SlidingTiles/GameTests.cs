namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new SlidingTilesTable(new(seed: 1));
        table.Start();
        table.Play();
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Greatest tile"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Board.Score, (await table.Result).Score);
    }
}
