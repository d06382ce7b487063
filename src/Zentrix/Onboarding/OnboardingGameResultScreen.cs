/*
 * Turns the result of the onboarding game into a ranking with a heading for the player's own
 * place, then flies the prize from that heading to its counter. The constructor does the reading
 * and building and leaves _prize and _header behind; OnStart uses them and starts the flight only
 * if both exist and the header has a node for the prize. Rows pass through Read first, which turns
 * places counted from 0 into places counted from 1.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Results;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Shows the player's first ranking, and animates the first prize.</summary>
sealed class OnboardingGameResultScreen : AppScreen
{
    const double SecondsToSeePrize = 1;
    /// <summary>
    /// Compared with the place counted from 1, so the places 0 to 3 of the result are praised.
    /// </summary>
    const uint PlacesPraised = 4;

    readonly Session _session;
    readonly RewardFlights _flights;
    readonly RewardItem? _prize;
    readonly ResultHeader? _header;

    public OnboardingGameResultScreen(Session session, RewardFlights flights, GameType game, OnboardingGameResult result)
    {
        (_session, _flights) = (session, flights);
        var players = result.Places.Select(place => Read(place, session.PlayerId)).ToList();
        // If no row is the player's, Find yields a default value, which the null Id reveals. The
        // screen is then built without a header, and nothing flies.
        var own = players.Find(player => player.Player.IsOwn);
        if (own.Player.Id is null) Log.Error("Player place is null");
        else _header = new(session, own.Player.Place, players.Count, own.Prize, isPraised: own.Player.Place <= PlacesPraised);
        // Gems come first: 5 gems and 2 cash give one item of 5 gems, and the cash doesn't fly.
        _prize = own.Prize switch
        {
            { Gems: > 0 } => new(RewardItemType.Gems, own.Prize.Gems),
            { Cash: > 0 } => new(RewardItemType.Cash, own.Prize.Cash),
            _ => null,
        };
        CloseButton = MainButton("Universal.Continue");
        FullScreen(
                ResultHeader.BuildGlow(own.Player.Place),
                Column(
                    Term(game.Title, Styles.Heading.Centered()), _header?.Node,
                    new Ranking(session, players, 0, []).Grow(),
                    Column(CloseButton).Pad((Spacing.Side, 0)))
                    .Gap(Spacing.Medium).Pad(new(0, Spacing.Huge, 0, Spacing.Huge)).Fill().With(new RiseIn()))
            .Named("OnboardingGameResult").Add(this);
    }

    protected override void OnStart()
    {
        if (_prize is not null && _header?.PrizeNode is { } plate) Fly(_prize, plate);
    }

    /// <summary>
    /// After a restart, the counter already includes the prize. It is subtracted first, so that the animation can add it.
    /// </summary>
    async void Fly(RewardItem prize, Node plate)
    {
        // Held until the method ends, so the block covers the pause and the whole flight.
        using var block = _session.BlockInput();
        (prize.Type == RewardItemType.Gems ? _flights.Targets?.Gems : _flights.Targets?.Cash)?.ShowWithout(prize.Amount);
        await App.Clock.Unscaled.Delay(SecondsToSeePrize);
        await _flights.FlyAsync([prize], [plate]);
    }

    static Standing Read(OnboardingGamePlace place, string playerId) => new(
        new() { Id = place.Id, Name = place.Name, AvatarImage = place.AvatarImage, Place = place.Place + 1, Score = place.Score, IsOwn = place.Id == playerId },
        new() { Gems = place.Gems, Cash = place.Cash });
}
