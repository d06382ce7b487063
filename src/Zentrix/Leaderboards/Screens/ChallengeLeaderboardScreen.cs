using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>One period of a challenge: its prize, how long it runs, and how everybody stands. It shows the players known when it was opened.</summary>
sealed class ChallengeLeaderboardScreen : AppScreen
{
    const string END_TIME_TERM = "ChallenegeLeaderboard.EndTime";
    const string ENDED_TIME_TERM = "ChallenegeLeaderboard.EndedTime";

    /// <summary>A running challenge shows at least so many places.</summary>
    const int LeastPlaces = 10;

    readonly LeaderboardPeriod _challenge;
    readonly Label _time = Line("", Styles.Strong);

    public ChallengeLeaderboardScreen(
        Session session, LeaderboardPeriod challenge, IReadOnlyList<TournamentEntry> entries, Action<TournamentEntry> play)
    {
        _challenge = challenge;
        var leaderboard = challenge.leaderboard;
        var help = IconButton("help");
        help.Clicked += () => Open(new ChallengeHelpScreen(leaderboard));
        BackButton = IconButton("close");
        BackButton.Clicked += Close;
        var head = Head(Column(Fit(Term(leaderboard.MainGame.Title, Styles.Small)), Fit(Term(leaderboard.name, Styles.Heading)), Term(leaderboard.description, Styles.Small)).Grow(), help, BackButton);
        var ranking = new Ranking(
            session, challenge.standings.Value ?? [], HasEnded ? 0 : LeastPlaces, leaderboard.prizes);
        var playAgain = new PlayAgainBar("Universal.Play", () => HasEnded ? null : FindEntry(leaderboard, entries), Play, Close);
        Stack(
                Image(Pictures.Find("Brand/night")).Fill(),
                Column(head, Column(Facts(leaderboard)).Pad((Room.Side, Room.Small)), ranking.Grow(), playAgain).Fill())
            .Fill().Covers().With(new RiseIn()).Named("ChallengeLeaderboard").Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, ShowTime));
        ShowTime();

        void Play(TournamentEntry entry)
        {
            Close();
            play(entry);
        }
    }

    bool HasEnded => _challenge.finishTime <= App.Clock.UtcNow;

    Node Facts(Leaderboard leaderboard)
    {
        var (isGems, prize) = (leaderboard.challengeType == ChallengeType.Gems, leaderboard.totalPrize);
        return Row(
                Item(isGems ? "gems-pile" : "tokens-pile", 152),
                Column(Term("Challenge.TotalPrize", Styles.Small), Line(isGems ? Amounts.Gems(prize.tickets) : Amounts.Tokens(prize.tokens), Styles.Title)).Grow(),
                Row(Icon("clock", 44, Palette.Soft), _time).Gap(Room.Small).Pad((Room.Medium, Room.Small)).On(Surfaces.Well.Rounded))
            .Gap(Room.Medium).Pad((Room.Medium, Room.Small)).On(Surfaces.Card);
    }

    void ShowTime() =>
        _time.Text = Translate(HasEnded ? ENDED_TIME_TERM : END_TIME_TERM, Durations.Short((_challenge.finishTime - App.Clock.UtcNow).Duration()));

    /// <summary>The cheapest game that counts: one whose entry is paid in what the prizes are.</summary>
    static TournamentEntry? FindEntry(Leaderboard leaderboard, IEnumerable<TournamentEntry> entries)
    {
        var counting = entries.Where(entry => leaderboard.gameTypes.Contains(entry.Tournament.game.type) && !entry.IsLocked.Value);
        return leaderboard.totalPrize switch
        {
            { tokens: > 0 } => counting.Where(entry => entry.Tokens > 0).MinBy(entry => entry.Tokens),
            { tickets: > 0 } => counting.Where(entry => entry.Gems > 0).MinBy(entry => entry.Gems),
            _ => null,
        };
    }
}
