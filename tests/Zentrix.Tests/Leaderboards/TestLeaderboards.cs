/*
 * Assembles the client's tournament and leaderboard objects for tests, and offers shortcuts that
 * enter or play a tournament by calling the server directly. Because these shortcuts bypass the
 * client's objects, a test that needs those to react must notify them itself. Objects passed to
 * the session's Own belong to the session; the leaderboards and tournaments are only returned, and
 * tests dispose the leaderboards themselves.
 */
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Leaderboards;

static class TestLeaderboards
{
    /// <summary>The player's tournaments, still empty.</summary>
    public static PlayerTournaments NewTournaments(TestSession page, Action<Participation>? showResult = null)
    {
        var session = page.Session;
        var configuration = page.NewConfiguration();
        // Both the service and the runner built on it are handed to the session, the service first
        // because the runner needs it.
        var advertisements = new AdSequenceRunner(session, session.Own(new AdvertisementService(page.Services)));
        return new(
            session, configuration, new(session), new(session, configuration), NewProgress(page), session.Own(advertisements))
        {
            ShowNoMoney = _ => Task.FromResult(false),
            ShowResult = showResult ?? (_ => { }),
        };
    }

    /// <summary>
    /// Takes the tournaments from outside, so that a test can fill or notify the same object the
    /// leaderboards watch.
    /// </summary>
    public static PlayerLeaderboards NewLeaderboards(TestSession page, PlayerTournaments tournaments) =>
        new(page.Session, new(page.Session, page.NewConfiguration()), tournaments);

    public static PlayerProgress NewProgress(TestSession page) =>
        page.Session.Own(new PlayerProgress(page.Session, new(page.Session, page.NewConfiguration())));

    /// <summary>Enters a tournament without any screens, for free or for gems.</summary>
    public static void Enter(OnlineGame online, TestSession page, string tournament, uint gems = 0) =>
        online.Await(page.Session.Server.RequestAsync("multipass-tournament/start", new
        {
            tournament_id = tournament,
            ad_payment = gems == 0,
            start_option = new { token = 0, ticket = gems },
        }));

    /// <summary>Plays a whole free game, as long as a real one.</summary>
    public static ParticipationResponseData Play(OnlineGame online, TestSession page, string tournament, uint score)
    {
        // Without gems, Enter marks the entry as paid by an advertisement, which makes it free.
        Enter(online, page, tournament);
        // Four minutes pass on the test clock between start and commit, so the server sees a game
        // of believable length.
        online.Game.Time.Advance(4 * 60);
        return online.Await(page.Session.Server.RequestAsync<ParticipationResponseData>(
            "multipass-tournament/commit", new { tournament_id = tournament, score }));
    }

    // Test data is put into the collections that normally hold the server's replies.

    public static ObservableMap<string, Participation> RoomsOf(PlayerTournaments tournaments) =>
        (ObservableMap<string, Participation>)tournaments.Participations;

    /// <summary>
    /// The cast reaches the writable map behind the property; it throws if the property ever
    /// returns another type.
    /// </summary>
    public static ObservableMap<string, Tournament> OffersOf(PlayerTournaments tournaments) =>
        (ObservableMap<string, Tournament>)tournaments.Offered;

    /// <summary>
    /// The inner call creates the service and hands it to the session before the permission that
    /// uses it.
    /// </summary>
    public static NotificationPermission NewPermission(TestSession page) =>
        page.Session.Own(new NotificationPermission(page.Services, page.Session.Own(new NotificationsService(new()))));
}
