using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Games.TankGame;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new TanksFixture(new(seed: 1));
        table.Start();
        table.Play();
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Tanks destroyed"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Battle.Score, (await table.Result).Score);
    }

    [Fact]
    public void A_pause_silences_the_engine_and_lets_go_of_the_wheel()
    {
        using var table = new TanksFixture(new(seed: 1));
        table.Start();
        table.Play(1);
        App.Pointer.Press(new(540, 300));
        App.Pointer.Move(new(640, 300));
        table.Game.Run(0.1);
        Assert.True(App.Sounds.IsPlaying(Clips.TankMove));
        App.Scenes.Top.Find<GameHost>()!.GoBack();
        table.Game.Run(0.1);
        Assert.False(App.Sounds.IsPlaying(Clips.TankMove) || App.Sounds.IsPlaying(Clips.TankIdle));

        table.Game.Tap("Continue");
        while (App.Clock.IsPaused) table.Game.Run(0.1);
        table.Game.Run(0.1);
        Assert.True(App.Sounds.IsPlaying(Clips.TankIdle));
    }

    [Fact]
    public async Task Whoever_gives_up_gets_the_bonuses_once()
    {
        using var table = new TanksFixture(new(seed: 1));
        table.Start();
        table.Play(1);
        table.Game.Tap(table.Bar.PauseButton);
        table.Game.Run(0.5);
        table.Game.Tap("End game");
        table.Game.Run(0.5);
        table.Game.Tap("End game");
        Assert.Equal((uint)(2 * TankContent.LifeBonus + TankContent.HeartBonus), (await table.Result).Score);
    }
}
