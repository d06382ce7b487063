using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>
/// The footer of a ranking. Has a button to play again while an entry is open, otherwise a close button and a countdown to the next free
/// entry.
/// </summary>
sealed class PlayAgainBar : Component
{
    readonly Func<TournamentEntry?> _findEntry;
    readonly EntryButton _play;
    readonly Button _close = SideButton("Universal.Close");
    readonly Label _timer = Line("", Styles.Strong with { HasTabularDigits = true });
    readonly Node _wait;

    /// <summary>Calls <paramref name="findEntry"/> every second, because the available entry may change.</summary>
    public PlayAgainBar(string term, Func<TournamentEntry?> findEntry, Action<TournamentEntry> play, Action close)
    {
        (_findEntry, _play) = (findEntry, new(term));
        _play.Clicked += () =>
        {
            if (findEntry() is { } entry) play(entry);
        };
        _close.Clicked += close;
        _wait = Row(Icon("clock", 44, Palette.Soft), Term("PlayNewTournament.NextEntry", Styles.Small), _timer).Gap(Spacing.Small).Along(Align.Center);
        Column(_wait, _play, _close).Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge)).Named("PlayAgain").Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, Show));
        Show();
    }

    void Show()
    {
        var entry = _findEntry();
        var timeLeft = entry?.TimeLeft ?? TimeSpan.Zero;
        var isOpen = entry is not null && timeLeft == TimeSpan.Zero;
        _play.Node.Active = isOpen;
        _close.Node.Active = !isOpen;
        _wait.Active = timeLeft > TimeSpan.Zero;
        _timer.Text = Durations.Clock(timeLeft);
        if (isOpen) _play.Show(entry!);
    }
}
