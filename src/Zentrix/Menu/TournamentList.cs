using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>The entry options of one game's tournaments, below the game's challenges.</summary>
sealed class TournamentList : Component
{
    const string ContextSource = "combined_main";

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly GameType _game;
    readonly bool _hasFreeEntries;
    readonly Node _cards = Column().Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Small, Spacing.Side, Spacing.Large)).Named("Tournaments");
    readonly Node _empty = EmptyList("Lobby.NoTournaments", Message("Lobby.NoTournamentsMessage"));

    public TournamentList(
        Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, SpecialOffers offers, GameType game, bool hasFreeEntries,
        Action goBack)
    {
        (_session, _tournaments, _game, _hasFreeEntries) = (session, tournaments, game, hasFreeEntries);
        var (back, help) = (IconButton("back"), IconButton("help"));
        back.Clicked += goBack;
        help.Clicked += () => session.Open(new GameHelpScreen(game));
        help.Node.Active = game.Help.Count > 0;
        var icon = Image(game.Icon).Size(96, 96).Rounded(CornerRadius.Small);
        Update();
        Column(
                Row(back, icon, Fit(Term(game.Title, Styles.Title)).Grow(), help).Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Small)),
                new ChallengesBar(session, tournaments, leaderboards, offers, game),
                Stack(_empty.Fill(), Scroll(_cards).Fill()).Grow())
            .Fill().With(new RiseIn()).Named("TournamentSelector").Add(this);
        Node.Own(tournaments.EntriesChanged.Subscribe(Update));
    }

    public Node? First => _cards.Children.FirstOrDefault();

    void Update()
    {
        var entries = _tournaments.Entries
            .Where(entry => entry.Tournament.Game.Type == _game && (_hasFreeEntries || !entry.IsFree))
            .OrderBy(entry => entry.Tournament.OrderIndex)
            .ToList();
        Refill(_cards, entries, entry => new TournamentCard(
            entry, play: () => _tournaments.PlayAsync(entry, ContextSource), showInfo: () => _session.Open(new PrizesScreen(entry.Tournament))));
        _empty.Active = entries.Count == 0;
    }
}
