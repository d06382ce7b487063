using Velkor.Engine;
using Velkor.Engine.World;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Rewards;

public sealed class RewardFlightsTests
{
    static readonly RewardItem[] Prizes = [new(RewardItemType.Gems, 40), new(RewardItemType.ExperiencePercent, 20), new(RewardItemType.Cash, 0.1)];

    [Theory]
    [InlineData(false, "65")]
    [InlineData(false, "7")]
    [InlineData(true, "65")]
    [InlineData(true, "7")]
    public void Reward_animations_end_at_the_latest_balance_even_if_the_counters_are_hidden(bool isHidden, string balance)
    {
        using var test = new TestSession();
        var progress = TestFeatures.NewProgress(test);
        var flights = new RewardFlights(test.Session);
        Assert.True(flights.FlyAsync(Prizes, [test.Root]).IsCompleted, "There are no counters yet");

        SetGems(25);
        var bar = new AppBar(test.Session, new(test.Session, progress), flights, () => { });
        test.Show(bar);
        test.Game.Run(0.1);
        var flight = flights.FlyAsync(Prizes, [test.Root]);
        SetGems(40);
        progress.Apply(new(0, CurrentLevel: 3, ClaimedLevel: 2, Levels: null));
        test.Game.Run(0.5);
        Assert.True(test.Game.Sees("25") && !test.Game.Sees("3") && !test.Game.Sees("1"), "Nothing has arrived yet");
        _ = flights.AnimatePrizesAsync();
        test.Game.Run(0.05);
        Assert.Equal(Prizes.Length, test.Root.FindAll<Particles>().Count());
        SetGems(uint.Parse(balance));
        bar.Node.Active = !isHidden;
        test.Game.Run(0.1);
        Assert.False(flight.IsCompleted);
        test.Game.Run(1);
        Assert.True(flight.IsCompleted, "It takes less than two seconds");
        bar.Node.Active = true;
        test.Game.Run(1);
        Assert.True(test.Game.Sees(balance) && test.Game.Sees("0.00") && test.Game.Sees("3") && test.Game.Sees("1"));
        // One sound for all flying icons, and none if the balance doesn't rise.
        Assert.Equal(balance == "65" ? 1 : 0, App.Sounds.Played.Count(voice => voice.Clip == Clips.Gem));

        void SetGems(uint amount) => test.Session.Wallet.Update(new() { SoftBalance = amount });
    }
}
