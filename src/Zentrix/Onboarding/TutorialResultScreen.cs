/*
 * Shows the player's place in the tutorial game and sends the prize to its counter. The
 * constructor converts the result to standings, finds the player's own and derives _header and
 * _prize from it. OnStart then starts FlyAsync, but only with a prize and a header that has a node
 * to fly from. The flight isn't awaited, so OnStart doesn't wait for it.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Results;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The player's first place among others, and the first prize, which flies to where it is kept.</summary>
sealed class TutorialResultScreen : AppScreen
{
    const double SecondsToSeePrize = 1;

    readonly Session _session;
    readonly RewardFlights _flights;
    readonly RewardItem? _prize;
    readonly ResultHeader? _header;

    public TutorialResultScreen(Session session, RewardFlights flights, GameType game, TutorialTournamentParticipationData result)
    {
        (_session, _flights) = (session, flights);
        var players = result.places.Select(place => Read(place, session.PlayerId)).ToList();
        // If the player isn't among the places, Find yields a default value, recognised by its
        // null id. The error is logged, and the screen still opens, with the ranking but no
        // header.
        var own = players.Find(player => player.user.isOwn);
        if (own.user.id is null) Debug.LogError("Player place is null");
        else _header = new(session, own.user.place, players.Count, own.reward);
        // At most one reward flies. Tickets are checked first, so 3 tickets and 10 tokens give an
        // item of 3 gems; with neither above zero, _prize stays null.
        _prize = own.reward switch
        {
            { tickets: > 0 } => new(RewardItemType.Gems, own.reward.tickets),
            { tokens: > 0 } => new(RewardItemType.Tokens, own.reward.tokens),
            _ => null,
        };
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += Close;
        Stack(
                Image(Pictures.Find("Brand/night")).Fill(),
                ResultHeader.Light(own.user.place),
                Column(
                    Term(game.Title, Styles.Heading.Centered()), _header?.Node,
                    new Ranking(session, players, 0, []).Grow(),
                    Column(BackButton).Pad((Room.Side, 0)))
                    .Gap(Room.Medium).Pad(new(0, Room.Huge, 0, Room.Huge)).Fill().With(new RiseIn()))
            .Fill().Covers().Named("TutorialResult").Add(this);
    }

    protected override void OnStart()
    {
        if (_prize is not null && _header?.Prize is { } plate) FlyAsync(_prize, plate);
    }

    /// <summary>The counter has the prize since the game. It forgets it again, so that the player sees it arrive.</summary>
    async void FlyAsync(RewardItem prize, Node plate)
    {
        // Released when the method ends, after the flight and not just after the pause.
        using var block = _session.BlockInput();
        // Looked up once, so that Expect and Receive reach the same counter with the same amount,
        // even if the goals change during the pause. Without goals, both calls are skipped, but
        // the flight is still started.
        var purse = prize.Type == RewardItemType.Gems ? _flights.Goals?.Gems : _flights.Goals?.Tokens;
        purse?.Expect(prize.Amount);
        await App.Clock.Unscaled.Delay(SecondsToSeePrize);
        purse?.Receive(prize.Amount);
        await _flights.FlyAsync([prize], [plate]);
    }

    /// <summary>
    /// Places are stored from 0 and shown from 1, so the winner's 0 becomes 1. The player's own row
    /// is the one whose id equals playerId.
    /// </summary>
    static Standing Read(TutorialRoomPlacementData place, string playerId) => new(
        new() { id = place.id, name = place.name, avatarImage = place.avatarImage, place = place.place + 1, score = place.score, isOwn = place.id == playerId },
        new() { tickets = place.RewardGemsCurrency, tokens = place.RewardHardCurrency });
}
