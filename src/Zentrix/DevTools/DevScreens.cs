/*
 * Listens to the developer console and opens the screen named in an Open command, filled with the
 * player's current data. Open picks the screen by name and takes the first offered tournament or
 * the running game score challenge where one is needed. A screen whose data is missing ends in the
 * error log, just like an unknown name.
 */
using Velkor.Framework.Console;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools;

/// <summary>Developer command for screens that can't be opened from the menu yet, such as <c>command Open TournamentRewards</c>.</summary>
public sealed class DevScreens : BaseDisposable
{
    readonly Session _session;
    readonly NotificationPermission _permission;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly PlayerActivities _activities;
    readonly GameEvents _events;
    /// <summary>
    /// Kept so that leaving the menu can close it; null until the command first opens it.
    /// </summary>
    HistoryScreen? _history;

    public DevScreens(
        Session session, NotificationPermission permission, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, PlayerActivities activities,
        GameEvents events)
    {
        (_session, _permission, _tournaments, _leaderboards, _activities, _events) = (session, permission, tournaments, leaderboards, activities, events);
        Own(session.IsInMenu.Subscribe(isInMenu =>
        {
            if (!isInMenu) _history?.Close();
        }));
        Own(DeveloperConsole.Command.SubscribeToChanges(command =>
        {
            // Matches exactly two words, with case: "Open History" works, while "Open" alone or a
            // third word is passed over without an error.
            if (command.Split(' ') is ["Open", var name]) Open(name);
        }));
    }

    /// <summary>Opens the page with the events, and returns an event's button.</summary>
    public required Func<GameEvent, Button?> FindIcon { get; init; }

    void Open(string name)
    {
        // Either may be null, and the names that need it then fall through to the error below.
        var (tournament, challenge) = (_tournaments.Offered.Values.FirstOrDefault(), _leaderboards.Active.GameScore.Value);
        if (name == "TournamentRewards" && tournament is not null) _session.Open(new RewardsScreen(tournament.Prizes));
        else if (name == "LeaderboardRewards" && challenge is not null) _session.Open(new RewardsScreen(challenge.Leaderboard.Prizes));
        else if (name == "History") _history = _session.Open(new HistoryScreen(_activities.Finished, _activities.ShowDetails, _permission));
        else if (name == "TournamentTab" && tournament is not null) _session.Open(new TournamentTabScreen(_session, tournament, CountMedals()));
        else if (name == "TrophyRoadWelcome") _session.Open(new TrophyRoadWelcomeScreen());
        else if (name == "TrophyRoadTutorial" && _events.Running.Value.OfType<TrophyRoadEvent>().FirstOrDefault() is { } trophyRoadEvent) ShowTutorial(trophyRoadEvent);
        else Log.Error($"There is no {name} to open");
    }

    /// <summary>
    /// Adds up medals from rooms no longer in progress that close at or after the medal
    /// leaderboard's start. With a start at 10:00, rooms closing at 9:00, 10:00 and 11:00 with 3, 5
    /// and 2 medals give 7. Without a medal leaderboard the comparison with null is false, and the
    /// sum is 0.
    /// </summary>
    long CountMedals() => _tournaments.Participations.Values
        .Where(room => room.State.Value != ParticipationState.InProgress)
        .Where(room => room.RoomClosesAt >= _leaderboards.Active.Medals.Value?.StartTime)
        .Sum(room => room.OwnPrize.Medals);

    async void ShowTutorial(TrophyRoadEvent trophyRoadEvent)
    {
        // Without a button there is nothing to point at, so the tutorial ends before any step is
        // reported.
        if (FindIcon(trophyRoadEvent) is not { } icon) return;
        _session.Analytics.TrophyRoadTutorialStep("start_trophy_road_window");
        // A false answer ends the tutorial here, with the second step unreported and the help
        // unopened.
        if (!await _session.Open(new ButtonHintScreen(icon, "Events.FindTrophyRoad")).Answer) return;
        _session.Analytics.TrophyRoadTutorialStep("start_trophy_road_how_to_play");
        _session.Open(new LevelHelpScreen());
    }
}
