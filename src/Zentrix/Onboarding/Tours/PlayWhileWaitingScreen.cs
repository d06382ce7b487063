using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>The rivals still play; meanwhile there may be another game. The answer is the player's way into it.</summary>
sealed class PlayWhileWaitingScreen : AppScreen<TournamentInfoData>
{
    readonly Func<TournamentInfoData?> _findEntry;
    readonly EntryButton _play = new("PlayNewTournament.Play");
    readonly FadeGroup _fade = new() { Alpha = 0 };

    /// <param name="findEntry">Empty while there is none.</param>
    /// <param name="entriesChanged">Comes when there may be another.</param>
    public PlayWhileWaitingScreen(Func<TournamentInfoData?> findEntry, IReadOnlyReactiveTrigger entriesChanged)
    {
        _findEntry = findEntry;
        _play.Clicked += () =>
        {
            if (findEntry() is { } entry) Close(entry);
        };
        BackButton = TextButton("Universal.NotNow");
        BackButton.Clicked += Close;
        ItemPopup("clock", "Tours.Waiting.Title", Message("Tours.Waiting.Message").With(_fade), _play, BackButton).Named("PlayWhileWaiting").Add(this);
        Node.Own(entriesChanged.Subscribe(Show));
        Show();
    }

    protected override void OnStart() => _fade.FadeTo(1, Pace.Normal).Delay(TourStepScreen.SecondsBeforeWords).Unscaled();

    void Show()
    {
        var entry = _findEntry();
        _play.Node.Active = entry is not null;
        if (entry is not null) _play.Show(entry);
    }
}
