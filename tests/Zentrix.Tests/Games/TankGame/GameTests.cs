/*
 * Plays tank battles through their host with TanksFixture and checks what a user sees, hears and
 * scores. The bot plays up to the moment of interest, then the test itself taps or drags.
 */
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Games.TankGame;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_can_be_played_by_touch_to_its_end()
    {
        using var fixture = new TanksFixture(new(seed: 1));
        fixture.Start();
        fixture.Play();
        fixture.Game.Run(4);
        Assert.True(fixture.Game.Sees("Tanks destroyed"));
        fixture.Game.Tap("Submit score");
        Assert.Equal((uint)fixture.Battle.Score, (await fixture.Result).Score);
    }

    [Fact]
    public void A_pause_silences_the_engine_and_stops_steering()
    {
        using var fixture = new TanksFixture(new(seed: 1));
        fixture.Start();
        fixture.Play(1);
        App.Pointer.Press(new(540, 300));
        // The finger stays down 100 to the right of where it was pressed, so the tank is still
        // driving when the pause comes.
        App.Pointer.Move(new(640, 300));
        fixture.Game.Run(0.1);
        Assert.True(App.Sounds.IsPlaying(Clips.TankMove));
        App.Scenes.Root.Find<GameHost>()!.GoBack();
        fixture.Game.Run(0.1);
        Assert.False(App.Sounds.IsPlaying(Clips.TankMove) || App.Sounds.IsPlaying(Clips.TankIdle));

        fixture.Game.Tap("Continue");
        while (App.Clock.IsPaused) fixture.Game.Run(0.1);
        fixture.Game.Run(0.1);
        // The idle clip shows that the drag from before the pause no longer steers.
        Assert.True(App.Sounds.IsPlaying(Clips.TankIdle));
    }

    [Fact]
    public async Task Giving_up_adds_the_life_and_heart_bonuses_once()
    {
        using var fixture = new TanksFixture(new(seed: 1));
        fixture.Start();
        fixture.Play(1);
        fixture.Game.Tap(fixture.Bar.PauseButton);
        fixture.Game.Run(0.5);
        fixture.Game.Tap("End game");
        fixture.Game.Run(0.5);
        // The confirmation has the same label as the button that opens it, hence two taps.
        fixture.Game.Tap("End game");
        // Nothing was scored in that one second, so a bonus paid twice would show in the sum.
        Assert.Equal((uint)(2 * TankContent.LifeBonus + TankContent.HeartBonus), (await fixture.Result).Score);
    }
}
