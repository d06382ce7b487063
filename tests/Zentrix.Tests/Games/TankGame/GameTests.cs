namespace Zentrix.Tests.Games.TankGame;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new TanksTable(seed: 1);
        table.Game.Run(0.5);
        table.Game.Tap("Play");
        table.Play();
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Tanks destroyed"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Battle.Score, (await table.Result).Score);
    }
}
