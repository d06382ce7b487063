using Velkor.Zentrix.Events;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>
/// Shows the games, and then the tournaments of one game. The first game of each type starts immediately, with a free entry.
/// </summary>
sealed class Lobby : Component
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly SpecialOffers _offers;
    readonly bool _hasFreeEntries;
    readonly GameCard[] _cards;
    readonly Node _games;
    TournamentList? _list;

    public Lobby(
        Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, SpecialOffers offers, EventIcons events, bool hasFreeEntries)
    {
        (_session, _tournaments, _leaderboards, _offers, _hasFreeEntries) = (session, tournaments, leaderboards, offers, hasFreeEntries);
        _cards = [.. GameType.All.Where(game => game.IsInLobby).Select(game => new GameCard(game, () => Choose(game)))];
        var posters = Column([.. _cards.Select(card => card.Node.Grow())]).Gap(Spacing.Medium).Pad((Spacing.Side, 0)).Grow();
        _games = Column(events, posters).Gap(Spacing.Medium).Pad((0, Spacing.Medium)).Fill().Named("Games");
        Stack(_games).Fill().Named("Lobby").Add(this);
        Node.Own(tournaments.Games.ObserveCountChanged(notifyCurrentCount: true).Subscribe(_ =>
        {
            foreach (var card in _cards) card.Node.Active = tournaments.Games.Any(game => game.Type == card.Game);
        }));
    }

    /// <summary>Returns from the tournaments to the games. Returns false if the games are already visible.</summary>
    public bool GoBack()
    {
        if (_list is null) return false;
        _list.Node.Destroy();
        _list = null;
        _games.Active = true;
        return true;
    }

    /// <summary>Shows a game's tournaments, and returns the first one, or null if there is none.</summary>
    public Node? ShowTournaments(GameType game)
    {
        GoBack();
        _list = new(_session, _tournaments, _leaderboards, _offers, game, _hasFreeEntries, () => GoBack());
        _list.Node.SetParent(Node);
        _games.Active = false;
        return _list.First;
    }

    void Choose(GameType game)
    {
        if (FindFirstEntry(game) is { } entry) _tournaments.PlayAsync(entry);
        else ShowTournaments(game);
    }

    /// <summary>Returns a free entry for a game that the player hasn't played yet, or null.</summary>
    TournamentEntry? FindFirstEntry(GameType type)
    {
        var game = _tournaments.Games.FirstOrDefault(game => game.Type == type);
        if (game is null || _session.HasCompletedTutorial(game)) return null;
        return _tournaments.Entries
            .Where(entry => entry.Tournament.Game.Type == type && entry.IsFree && entry.IsOpen)
            .MinBy(entry => entry.Tournament.OrderIndex);
    }
}
