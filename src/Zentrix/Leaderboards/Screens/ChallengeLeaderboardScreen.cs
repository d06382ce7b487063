using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>Shows a challenge: its prize, the remaining time, and a snapshot of the ranking.</summary>
sealed class ChallengeLeaderboardScreen : AppScreen
{
    const string EndTimeTerm = "ChallenegeLeaderboard.EndTime";
    const string EndedTimeTerm = "ChallenegeLeaderboard.EndedTime";

    /// <summary>Minimum number of places that a running challenge shows.</summary>
    const int MinPlaces = 10;

    readonly LeaderboardPeriod _challenge;
    readonly Label _time = Line("", Styles.Small.In(Palette.White));

    public ChallengeLeaderboardScreen(
        Session session, LeaderboardPeriod challenge, IReadOnlyList<TournamentEntry> entries, Action<TournamentEntry> play)
    {
        _challenge = challenge;
        var leaderboard = challenge.Leaderboard;
        var help = IconButton("help");
        help.Clicked += () => Open(new ChallengeHelpScreen(leaderboard));
        CloseButton = IconButton("close");
        var header = PageHeader(Column(Fit(Term(leaderboard.MainGame.Title, Styles.Small)), Fit(Term(leaderboard.Name, Styles.Heading)), Term(leaderboard.Description, Styles.Small)).Grow(), help, CloseButton);
        var ranking = new Ranking(
            session, challenge.Standings.Value ?? [], HasEnded ? 0 : MinPlaces, leaderboard.Prizes);
        var playAgain = new PlayAgainBar("Universal.Play", () => HasEnded ? null : FindEntry(leaderboard, entries), Play, Close);
        FullScreen(
                Column(header, Column(BuildSummary(leaderboard)).Pad((Spacing.Side, Spacing.Small)), ranking.Grow(), playAgain).Fill())
            .With(new RiseIn()).Named("ChallengeLeaderboard").Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, ShowTime));
        ShowTime();

        void Play(TournamentEntry entry)
        {
            Close();
            play(entry);
        }
    }

    bool HasEnded => _challenge.FinishTime <= App.Clock.UtcNow;

    Node BuildSummary(Leaderboard leaderboard)
    {
        var (isGems, prize) = (leaderboard.PrizeCurrency == PrizeCurrency.Gems, leaderboard.TotalPrize);
        return Row(
                Item(isGems ? "gems-pile" : "cash-pile", 152),
                Column(Fit(Term("Prizes.Total", Styles.Small)), Line(isGems ? Amounts.Gems(prize.Gems) : Amounts.Cash(prize.Cash), Styles.Title)).Grow(),
                Row(Icon("clock", 44, Palette.Soft), _time).Gap(Spacing.Small).Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.Well.Rounded))
            .Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.Card);
    }

    void ShowTime() =>
        _time.Text = Translate(HasEnded ? EndedTimeTerm : EndTimeTerm, Durations.Short((_challenge.FinishTime - App.Clock.UtcNow).Duration()));

    /// <summary>Returns the cheapest entry that counts for the leaderboard: one that is paid in the currency of the prizes.</summary>
    static TournamentEntry? FindEntry(Leaderboard leaderboard, IEnumerable<TournamentEntry> entries)
    {
        var matching = entries.Where(entry => leaderboard.GameTypes.Contains(entry.Tournament.Game.Type) && !entry.IsLocked.Value);
        return leaderboard.TotalPrize switch
        {
            { Cash: > 0 } => matching.Where(entry => entry.Cash > 0).MinBy(entry => entry.Cash),
            { Gems: > 0 } => matching.Where(entry => entry.Gems > 0).MinBy(entry => entry.Gems),
            _ => null,
        };
    }
}
