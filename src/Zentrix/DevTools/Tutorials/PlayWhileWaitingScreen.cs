using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.PlayAgain;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>Offers another game while the rivals are still playing. Returns the entry that the player chose.</summary>
sealed class PlayWhileWaitingScreen : AppScreen<TournamentEntry>
{
    readonly Func<TournamentEntry?> _findEntry;
    readonly EntryButton _play = new("PlayNewTournament.Play");

    /// <param name="findEntry">Returns the entry to offer, or null if there is none.</param>
    /// <param name="entriesChanged">Raised when the entry may have changed.</param>
    public PlayWhileWaitingScreen(Func<TournamentEntry?> findEntry, IReadOnlyReactiveTrigger entriesChanged)
    {
        _findEntry = findEntry;
        _play.Clicked += () =>
        {
            if (findEntry() is { } entry) Close(entry);
        };
        CloseButton = TextButton("Universal.NotNow");
        var message = Message("Tutorials.Waiting.Message").With(new FadeIn(MenuTutorialScreen.TextDelaySeconds));
        ItemPopup("clock", "Tutorials.Waiting.Title", message, _play, CloseButton).Named("PlayWhileWaiting").Add(this);
        Node.Own(entriesChanged.Subscribe(Show));
        Show();
    }

    void Show()
    {
        var entry = _findEntry();
        _play.Node.Active = entry is not null;
        if (entry is not null) _play.Show(entry);
    }
}
