using Velkor.Engine.Reactive;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests;

/// <summary>Creates features that many tests need, before anything is loaded, and plays games without any screens.</summary>
static class TestFeatures
{
    public static PlayerTournaments NewTournaments(TestSession test)
    {
        var session = test.Session;
        var configuration = test.NewConfiguration();
        var ads = new AdSequenceRunner(session, session.Own(new AdService(test.Services)));
        return new(session, configuration, new(session), new(session, configuration), NewProgress(test), session.Own(ads));
    }

    public static PlayerLeaderboards NewLeaderboards(TestSession test, PlayerTournaments tournaments) =>
        new(test.Session, new(test.Session, test.NewConfiguration()), tournaments);

    public static PlayerProgress NewProgress(TestSession test) =>
        test.Session.Own(new PlayerProgress(test.Session, new(test.Session, test.NewConfiguration())));

    public static NotificationPermission NewPermission(TestSession test) =>
        test.Session.Own(new NotificationPermission(test.Services, test.Session.Own(new NotificationsService(new()))));

    /// <summary>Enters a tournament without any screens, for free or for gems.</summary>
    public static void Enter(OnlineGame online, TestSession test, string tournament, uint gems = 0) =>
        online.Await(test.Session.Server.RequestAsync("multipass-tournament/start", new
        {
            tournament_id = tournament,
            ad_payment = gems == 0,
            start_option = new { token = 0, ticket = gems },
        }));

    /// <summary>Enters a free game, advances the clock by the length of a real one, and submits the score.</summary>
    public static ParticipationResponseData Play(OnlineGame online, TestSession test, string tournament, uint score)
    {
        Enter(online, test, tournament);
        online.Game.Time.Advance(4 * 60);
        return online.Await(test.Session.Server.RequestAsync<ParticipationResponseData>(
            "multipass-tournament/commit", new { tournament_id = tournament, score }));
    }

    // Test data is put into the collections that normally hold the server's responses.

    public static ObservableMap<string, Participation> ParticipationsOf(PlayerTournaments tournaments) =>
        (ObservableMap<string, Participation>)tournaments.Participations;

    public static ObservableMap<string, Tournament> OffersOf(PlayerTournaments tournaments) =>
        (ObservableMap<string, Tournament>)tournaments.Offered;
}
