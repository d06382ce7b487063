using Velkor.Engine.Reactive;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Startup;

public sealed class MenuScreenChainTests
{
    [Fact]
    public void A_failed_step_doesnt_stop_the_next_ones_and_the_chain_runs_once_per_game()
    {
        using var test = new TestSession();
        var session = test.Session;
        var tournaments = TestFeatures.NewTournaments(test);
        using var leaderboards = TestFeatures.NewLeaderboards(test, tournaments);
        var permission = TestFeatures.NewPermission(test);
        using var activities = new PlayerActivities(session, tournaments, leaderboards);
        var progress = TestFeatures.NewProgress(test);
        using var rateUs = new RatingRequest(session, null, activities.Finished, permission) { IsBeginner = () => false };
        using var events = new GameEvents(session, tournaments);
        var tournamentEvents = new TournamentEvents(session, default, new ObservableList<Modifier>(), tournaments, events);
        using var bonus = new DailyBonus(session, progress, new(session), "");
        using var freeTournament = new FreeTournamentOffer(session, tournaments, hasFreeEntries: false);
        var flights = new RewardFlights(session);
        test.Show(new AppBar(session, new(session, progress), flights, () => { }));
        using var chain = new MenuScreenChain(session, flights, activities, bonus, freeTournament, WalletFixture.NewOffers(test), new(session, progress), tournamentEvents, rateUs, _ => null);
        var broken = TestRooms.Participation(TestRooms.Tournament(), played: 9, ownPlace: 2, ParticipationState.Results);
        broken.Tournament.Game = null!;
        TestFeatures.ParticipationsOf(tournaments).Add(broken.Id, broken);
        // No server pays this prize, and the popups don't wait long for it.
        test.Game.Run(11);

        Assert.True(AnnouncesLevel(1));
        Assert.False(AnnouncesLevel(2));
        test.Services.Enter(AppState.Game).Dispose();
        Assert.True(AnnouncesLevel(3));

        // The popups also continue after a daily bonus that the player opened in between.
        bonus.Apply(new(0, 0, 0, [new(false, false, 0, [new("ticket", 5, "", "")])]));
        bonus.Show();
        test.Game.Run(0.5);
        progress.CurrentLevel.Value = 4;
        test.Root.Find<DailyBonusScreen>()!.Close();
        Assert.True(IsLevelAnnounced());

        // The player sees what a game has earned before anything covers it.
        test.Services.Enter(AppState.Game).Dispose();
        session.Wallet.Update(new() { SoftBalance = 60 });
        _ = chain.ShowAsync();
        for (var i = 0; i < 200 && test.Root.Find<DailyBonusScreen>() is null; i++) test.Game.Frame();
        Assert.True(test.Root.Find<DailyBonusScreen>() is not null && test.Game.Sees("60"));

        bool AnnouncesLevel(uint level)
        {
            progress.CurrentLevel.Value = level;
            _ = chain.ShowAsync();
            return IsLevelAnnounced();
        }

        bool IsLevelAnnounced()
        {
            test.Game.Run(0.5);
            var screen = test.Root.Find<NewLevelScreen>();
            screen?.Close();
            test.Game.Run(0.5);
            return screen is not null;
        }
    }
}
