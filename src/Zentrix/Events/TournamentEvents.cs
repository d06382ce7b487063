using Velkor.Zentrix.Config;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;

namespace Velkor.Zentrix.Events;

/// <summary>Opens the tournaments of events, and introduces them to players who haven't entered them yet.</summary>
public sealed class TournamentEvents(
    Session session, TournamentGroupConfig group, IReadOnlyObservableList<Modifier> modifiers, PlayerTournaments tournaments, GameEvents events)
{
    const uint GamesNeeded = 3;
    const string GameEventsTutorialStatesKey = "GAME_EVENTS_TUTORIAL_STATES_KEY";
    const string TournamentEventTutorialStateKey = "TOURNAMENT_EVENT_TUTORIAL_STATE_KEY";
    const string Source = "match3_event";

    TournamentEventScreen? _screen;
    bool _hasPlayedFirst;

    public void Show(TournamentEvent tournamentEvent) =>
        _screen = session.Open(new TournamentEventScreen(session, tournamentEvent, modifiers, tournaments.CreateEntries(tournamentEvent.Tournament, Source), Play));

    /// <summary>Closes the event screen if it is open, so that a player who goes elsewhere returns to the menu.</summary>
    public void CloseScreen() => _screen?.Close();

    /// <summary>Returns entry options for the event that the tournament belongs to, or null if no such event is running.</summary>
    public IReadOnlyList<TournamentEntry>? FindEntries(Tournament tournament) =>
        events.Running.Value.OfType<TournamentEvent>().Any(tournamentEvent => tournamentEvent.Tournament == tournament) ? tournaments.CreateEntries(tournament, Source) : null;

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
        if (events.Running.Value.OfType<TournamentEvent>().FirstOrDefault() is not { } tournamentEvent || !TryWelcome(tournamentEvent)) return false;
        _hasPlayedFirst = await session.Open(new EventWelcomeScreen()).Answer && await GuideAsync(tournamentEvent, findIcon);
        // Players who leave the introduction don't see it again.
        if (!_hasPlayedFirst) session.Storage.Save(TournamentEventTutorialStateKey, true);
        return true;
    }

    /// <summary>Guides the player to the event. Returns true if the player starts a game there.</summary>
    async Task<bool> GuideAsync(TournamentEvent tournamentEvent, Func<GameEvent, Button?> findIcon)
    {
        if (findIcon(tournamentEvent) is not { } icon || !await session.Open(new ButtonHintScreen(icon, "Events.Find")).Answer) return false;
        // The press on the icon has opened the screen.
        _screen!.HasHint = true;
        return await _screen.Answer;
    }

    /// <summary>
    /// Returns false if the player is new, can't start another free game, or has entered the event before. Otherwise, returns true once for
    /// each run of the event, or each time until the player has completed the introduction.
    /// </summary>
    bool TryWelcome(TournamentEvent tournamentEvent)
    {
        if (session.Player.GamesCount.Value < GamesNeeded || group.IsFreeGameLimitReached(tournaments.Participations)) return false;
        if (HasEntered(tournamentEvent)) return false;
        var seen = session.Storage.Load<EventRun[]>(GameEventsTutorialStatesKey, []);
        var run = new EventRun(tournamentEvent.Id, tournamentEvent.Start.UtcTicks, IsWelcomeScreenShown: true);
        if (!seen.Contains(run)) session.Storage.Save<EventRun[]>(GameEventsTutorialStatesKey, [.. seen, run]);
        else if (session.Storage.Load(TournamentEventTutorialStateKey, false)) return false;
        return true;
    }

    /// <summary>Whether the player has ever entered the event. This is stored, because only the latest participations are loaded.</summary>
    bool HasEntered(TournamentEvent tournamentEvent)
    {
        var key = $"EVENT_ENTERED_{tournamentEvent.Id}";
        if (session.Storage.Load(key, false)) return true;
        if (tournamentEvent.Tournament.Participations.Count == 0) return false;
        session.Storage.Save(key, true);
        return true;
    }

    void Play(TournamentEntry entry)
    {
        if (entry.IsFree && group.IsFreeGameLimitReached(tournaments.Participations)) session.Open(new FreeGameLimitScreen());
        else tournaments.PlayAsync(entry);
    }
}
