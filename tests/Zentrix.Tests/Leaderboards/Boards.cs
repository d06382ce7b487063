/*
 * Supplies the objects that leaderboard, tournament and history screens expect, built on a test
 * session's player. In the context from NewCtx, a challenge is locked only if it is a HardLeague
 * one in which the player's own place is 0.
 */
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments;

namespace Zentrix.Tests.Leaderboards;

static class Boards
{
    /// <summary>For screens that aren't rebuilt yet.</summary>
    public static LeaderboardsCtx NewCtx() => new()
    {
        LeaderboardParticipations = new(),
        LeaderboardsRepositoryUpdated = new Velkor.Framework.Rx.ReactiveTrigger(),
        ShowLeaderboardViewCommand = new(),
        IsLocked = (challenge, _) => challenge.leaderboard.challengeType == ChallengeType.HardLeague && challenge.ownPlace.Value == 0,
    };

    /// <summary>What the player has in tournaments, with nothing in it yet.</summary>
    public static PlayerTournaments NewTournaments(TestSession page, TournamentChannels? channels = null) =>
        new(page.Session.Player.AllTournamentsCtx, page.Session.Player.games, channels ?? new());

    /// <summary>
    /// The permission needs the notifications service, so the service is created and added to the
    /// session first.
    /// </summary>
    public static NotificationPermission NewPermission(TestSession page) =>
        page.Session.AddUnsafe(new NotificationPermission(page.Shell, page.Session.AddUnsafe(new NotificationsService(new()))));
}
