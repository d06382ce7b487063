/*
 * Puts an offer button and a row of challenge cards into one horizontal scroller for a single
 * game. Update reads the leaderboard periods afresh and refills the row whenever the leaderboards
 * or the active offer change. It also decides whether the row, and the bar as a whole, is visible.
 */
using Velkor.Engine.Input;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>The special offer, followed by the running challenges of one game, those for cash first.</summary>
sealed class ChallengesBar : Component
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly GameType _game;
    readonly OfferButton _offer;
    readonly Node _cards = Row().Gap(Spacing.Medium).Named("Challenges");

    public ChallengesBar(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, SpecialOffers offers, GameType game)
    {
        (_session, _tournaments, _leaderboards, _game) = (session, tournaments, leaderboards, game);
        _offer = new(offers);
        Scroll(Row(_offer, _cards).Gap(Spacing.Medium).Pad((Spacing.Side, 0)), DragAxis.Horizontal)
            .Height(ChallengeCard.Height + Spacing.Medium).Node.Add(this);
        Node.Own(leaderboards.Updated.Subscribe(Update));
        Node.Own(offers.Active.Subscribe(_ => Update()));
    }

    void Update()
    {
        // The order of the currency values decides which kind of prize leads; within one currency
        // the sort is ascending, so a total of 50 comes before one of 200.
        var challenges = _leaderboards.Periods.Values
            .Where(challenge => challenge.State.Value == LeaderboardPeriodState.InProgress)
            .Where(challenge => challenge.Leaderboard.GameTypes.Contains(_game))
            .OrderBy(challenge => challenge.Leaderboard.PrizeCurrency)
            .ThenBy(challenge => challenge.Leaderboard.TotalPrize.Cash + challenge.Leaderboard.TotalPrize.Gems)
            .ToList();
        Refill(_cards, challenges, challenge => new ChallengeCard(_session, _tournaments, _leaderboards, _game, challenge));
        _cards.Active = challenges.Count > 0;
        // A visible offer keeps the bar up even with no challenges; the bar goes only when both
        // halves are hidden.
        Node.Active = _cards.Active || _offer.Node.Active;
    }
}
