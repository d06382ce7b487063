using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new TanksTable(new(seed: 1));
        table.Start();
        table.Play();
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Tanks destroyed"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Battle.Score, (await table.Result).Score);
    }

    [Fact]
    public async Task Whoever_gives_up_gets_the_bonuses_once()
    {
        using var table = new TanksTable(new(seed: 1));
        table.Start();
        table.Play(1);
        table.Game.Tap(table.Bar.PauseButton);
        table.Game.Run(0.5);
        table.Game.Tap("End the game");
        table.Game.Run(0.5);
        table.Game.Tap("End the game");
        Assert.Equal((uint)(2 * TankContent.LifeBonus + TankContent.HeartBonus), (await table.Result).Score);
    }
}
