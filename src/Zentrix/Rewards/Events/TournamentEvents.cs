using Velkor.Zentrix.Config;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>Opens events with a tournament, and shows each player once how to get into one.</summary>
public sealed class TournamentEvents(
    Session session, TournamentGroupConfig group, ReadOnlyObservableList<Modifier> modifiers, PlayerTournaments tournaments, GameEvents events)
{
    const uint GamesNeeded = 3;
    const string GameEventsTutorialStatesKey = "GAME_EVENTS_TUTORIAL_STATES_KEY";
    const string TournamentEventTutorialStateKey = "TOURNAMENT_EVENT_TUTORIAL_STATE_KEY";
    const string Source = "match3_event";

    TournamentEventScreen? _screen;
    bool _hasPlayedFirst;

    public void Show(TournamentEvent running) =>
        _screen = session.Open(new TournamentEventScreen(session, running, modifiers, tournaments.CreateEntries(running.Tournament, Source), Play));

    /// <summary>Closes the event screen, if open, so that a player who goes elsewhere comes back to the menu.</summary>
    public void Leave() => _screen?.Close();

    /// <summary>Returns entry options for the event that the tournament belongs to, or null if no such event is running.</summary>
    public IReadOnlyList<TournamentEntry>? FindEntries(Tournament tournament) =>
        events.Running.Value.OfType<TournamentEvent>().Any(running => running.Tournament == tournament) ? tournaments.CreateEntries(tournament, Source) : null;

    /// <summary>Announces a new event, and guides the player into it. Returns false if there was nothing to show.</summary>
    /// <param name="findIcon">Opens the page with the events, and returns the event's button.</param>
    public async Task<bool> ShowWelcomeAsync(Func<GameEvent, Button?> findIcon)
    {
        if (_hasPlayedFirst)
        {
            _hasPlayedFirst = false;
            await session.Open(new OtherGamesScreen()).Closed;
            session.Storage.Save(TournamentEventTutorialStateKey, true);
            return true;
        }
        if (events.Running.Value.OfType<TournamentEvent>().FirstOrDefault() is not { } running || !TryWelcome(running)) return false;
        _hasPlayedFirst = await session.Open(new EventWelcomeScreen()).Answer && await LeadAsync(running, findIcon);
        // Players who leave the introduction don't see it again.
        if (!_hasPlayedFirst) session.Storage.Save(TournamentEventTutorialStateKey, true);
        return true;
    }

    /// <summary>True when the player has begun a game.</summary>
    async Task<bool> LeadAsync(TournamentEvent running, Func<GameEvent, Button?> findIcon)
    {
        if (findIcon(running) is not { } icon || !await session.Open(new ButtonHintScreen(icon, "Events.Find")).Answer) return false;
        // The press on the icon has opened the screen.
        _screen!.HasHint = true;
        return await _screen.Answer;
    }

    /// <summary>
    /// Returns true once per event; a repeated event counts as new. Until the player has gone through the introduction, returns true every
    /// time.
    /// </summary>
    bool TryWelcome(TournamentEvent running)
    {
        if (session.Player.GamesCount.Value < GamesNeeded || group.IsFreeGameLimitReached(tournaments.Participations)) return false;
        // Players who have already entered the event's tournament need no introduction.
        if (running.Tournament.Participations.Any(room => room.CreatedAt >= running.Start.UtcDateTime)) return false;
        var seen = session.Storage.Load<EventRun[]>(GameEventsTutorialStatesKey, []);
        var run = new EventRun(running.Id, running.Start.UtcTicks, IsWelcomeScreenShown: true);
        if (!seen.Contains(run)) session.Storage.Save<EventRun[]>(GameEventsTutorialStatesKey, [.. seen, run]);
        else if (session.Storage.Load(TournamentEventTutorialStateKey, false)) return false;
        return true;
    }

    void Play(TournamentEntry entry)
    {
        if (entry.IsFree && group.IsFreeGameLimitReached(tournaments.Participations)) session.Open(new FreeModeLockScreen());
        else tournaments.PlayAsync(entry);
    }
}
