using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// Offers a free tournament to players who return after the onboarding. It is offered once per start, until they have played a tournament.
/// </summary>
public sealed class FreeTournamentOffer : BaseDisposable
{
    const string ThirdGameScreenTutorialSave = "THIRD_GAME_SCREEN_TUTORIAL_SAVE";
    const string Source = "combined_tour_onboarding_third_game";
    const uint MaxBeginnerGames = 2;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    bool _isDue;

    public FreeTournamentOffer(Session session, PlayerTournaments tournaments, bool hasFreeEntries)
    {
        (_session, _tournaments) = (session, tournaments);
        if (session.Player.GamesCount.Value > MaxBeginnerGames) IsDone = true;
        if (IsDone || session.Player.OnboardingStatus.Value != ServerOnboardingStatus.Completed) return;
        _isDue = hasFreeEntries;
        Own(tournaments.GameStarted.Subscribe(Finish));
    }

    /// <summary>True if the player has started a tournament, or never needed the offer.</summary>
    public bool IsDone
    {
        get => _session.Storage.Load(ThirdGameScreenTutorialSave, false);
        private set
        {
            if (IsDone != value) _session.Storage.Save(ThirdGameScreenTutorialSave, value);
        }
    }

    /// <summary>Returns false if there is nothing to offer.</summary>
    public async Task<bool> ShowAsync()
    {
        if (!_isDue || FindEntry() is not { } entry) return false;
        _isDue = false;
        if (await WhileAlive(_session.Open(new FreeTournamentScreen(_session, entry)).Answer)) _ = _tournaments.PlayAsync(entry, Source);
        return true;
    }

    void Finish()
    {
        _isDue = false;
        IsDone = true;
        _session.Analytics.TutorialStep("meta_play_third_game");
    }

    /// <summary>Returns the first open free entry for a game that the player knows, or null.</summary>
    TournamentEntry? FindEntry() => _tournaments.Entries
        .Where(entry => entry.IsFree && entry.IsOpen && _session.HasCompletedTutorial(entry.Tournament.Game))
        .MinBy(entry => entry.Tournament.OrderIndex);
}
