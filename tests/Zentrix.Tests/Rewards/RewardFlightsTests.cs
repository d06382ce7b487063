using Velkor.Engine;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sounds;
using Zentrix.Tests.Leaderboards;

namespace Zentrix.Tests.Rewards;

public sealed class RewardFlightsTests
{
    static readonly RewardItem[] Prizes = [new(RewardItemType.Gems, 40), new(RewardItemType.ExperiencePercent, 20), new(RewardItemType.Cash, 0.1)];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void They_end_even_if_the_counters_are_hidden_or_spent_from_meanwhile(bool isHidden)
    {
        using var page = new TestSession();
        var progress = Boards.NewProgress(page);
        var flights = new RewardFlights(page.Session);
        Assert.True(flights.FlyAsync(Prizes, [page.Root]).IsCompleted, "There are no counters yet");

        var bar = new AppBar(page.Session, new(page.Session, progress), flights, () => { });
        page.Show(bar);
        page.Game.Run(0.1);
        SetGems(65);
        var flight = flights.FlyAsync(Prizes, [page.Root]);
        page.Game.Run(0.5);
        Assert.True(page.Game.Sees("25"), "Nothing has arrived yet");
        SetGems(7);
        bar.Node.Active = !isHidden;
        page.Game.Run(0.1);
        Assert.False(flight.IsCompleted);
        page.Game.Run(1);
        Assert.True(flight.IsCompleted, "It takes less than two seconds");
        bar.Node.Active = true;
        page.Game.Run(1);
        Assert.True(page.Game.Sees("7") && page.Game.Sees("0.00"));
        // One sound for all the pieces, and none for those that were spent before they were seen.
        Assert.Equal(isHidden ? 0 : 1, App.Sounds.Played.Count(voice => voice.Clip == Clips.Gem));

        void SetGems(uint amount) => page.Session.Wallet.Update(new() { SoftBalance = amount });
    }
}
