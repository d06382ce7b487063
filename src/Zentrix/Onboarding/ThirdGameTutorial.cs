using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Offers a free tournament to players who come back after their first hour, until they have played in one.</summary>
public sealed class ThirdGameTutorial : BaseDisposable
{
    const string ThirdGameScreenTutorialSave = "THIRD_GAME_SCREEN_TUTORIAL_SAVE";
    const string Source = "combined_tour_onboarding_third_game";
    const uint GamesOfBeginners = 2;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;

    public ThirdGameTutorial(Session session, PlayerTournaments tournaments)
    {
        (_session, _tournaments) = (session, tournaments);
        if (session.Player.GamesCount.Value > GamesOfBeginners) IsDone = true;
    }

    /// <summary>The player has come that far, or was never in need of it.</summary>
    public bool IsDone
    {
        get => _session.Storage.Load(ThirdGameScreenTutorialSave, false);
        private set
        {
            if (IsDone != value) _session.Storage.Save(ThirdGameScreenTutorialSave, value);
        }
    }

    /// <summary>False when there was nothing to offer.</summary>
    public async Task<bool> ShowAsync()
    {
        if (IsDone || FindEntry() is not { } entry) return false;
        Own(_tournaments.ScorePlaced.Subscribe(_ => Finish()));
        if (await Keep(_session.Open(new FreeTournamentScreen(_session, entry)).Answer))
        {
            Finish();
            _ = _tournaments.PlayAsync(entry, Source);
        }
        return true;
    }

    void Finish()
    {
        IsDone = true;
        _session.Analytics.TutorialStep("meta_play_third_game");
    }

    /// <summary>The free way into the first tournament, if it has one that is open.</summary>
    TournamentEntry? FindEntry()
    {
        var first = _tournaments.Offered.Values.MinBy(tournament => tournament.OrderIndex);
        return _tournaments.Entries.FirstOrDefault(entry => entry.Tournament == first && entry.IsFree && entry.IsOpen);
    }
}
