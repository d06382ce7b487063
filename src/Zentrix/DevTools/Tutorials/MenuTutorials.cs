/*
 * Runs two sequences of popups, each guarded by a flag in the session's storage. A method returns
 * early if its flag is set or there is nothing to show, and stops at the first popup that the
 * player leaves. The flag is saved only near the end, so an abandoned tutorial starts over.
 */
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>
/// Two short menu tutorials, one about challenges and one about running games. Each is shown until the player has completed it.
/// </summary>
sealed class MenuTutorials(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, TutorialNavigation navigation)
{
    const string EventsTabTutorialSave = "EVENTS_TAB_TUTORIAL_SAVE";
    const string RecentTabTutorialSave = "RECENT_TAB_TUTORIAL_SAVE";

    public async Task ShowChallengesAsync()
    {
        if (IsDone(EventsTabTutorialSave) || leaderboards.Periods.Count == 0) return;
        // Read before the first popup, so a change while it is open doesn't affect the second
        // step.
        var challenge = leaderboards.Active.GameScore.Value;
        session.Analytics.TutorialStep("meta_league_popup");
        if (!await session.Open(new MenuTutorialScreen("trophy-gold", "Tutorials.Challenges", "Universal.Continue")).Answer) return;
        // Without an active challenge, the first popup alone completes the tutorial.
        if (challenge is not null)
        {
            if (!await session.Open(new MenuTutorialScreen("medal", "Tutorials.HighScore", "Tutorials.Show")).Answer) return;
            session.Analytics.TutorialStep("meta_game_highscore_popup");
            leaderboards.Show(challenge);
        }
        session.Storage.Save(EventsTabTutorialSave, true);
    }

    public async Task ShowRecentAsync()
    {
        // The same game is used throughout: the player presses it, and then its result is shown.
        var room = tournaments.Participations.Values.FirstOrDefault(room => room.State.Value == ParticipationState.InProgress);
        if (IsDone(RecentTabTutorialSave) || room is null) return;
        if (!await session.Open(new MenuTutorialScreen("clock", "Tutorials.Recent", "Tutorials.Show")).Answer) return;
        session.Analytics.TutorialStep("meta_recent_show");
        navigation.OpenRecent();
        if (!await session.Open(new RunningGameScreen(room)).Answer) return;
        session.Storage.Save(RecentTabTutorialSave, true);
        tournaments.ShowResult(room);
    }

    /// <summary>Migrates the flag from older versions, which stored it on the device.</summary>
    bool IsDone(string key)
    {
        // Has to happen before the load, or a flag that is still on the device would be missed.
        DeviceFlagMigration.Move(key, session.Storage);
        return session.Storage.Load(key, false);
    }
}
