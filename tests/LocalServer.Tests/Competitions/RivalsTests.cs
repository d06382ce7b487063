using LocalServer.Accounts;
using LocalServer.Competitions;

namespace LocalServer.Tests.Competitions;

/// <summary>Plays thousands of rooms by the server's own rules.</summary>
public class RivalsTests
{
    public static TheoryData<string> TournamentIds => [.. Tournaments.All.Select(tournament => tournament.Id)];

    [Fact]
    public void They_are_called_what_players_may_call_themselves() => Assert.All(Rivals.All, rival => Assert.True(Names.IsAllowed(rival.Name), rival.Name));

    [Theory]
    [MemberData(nameof(TournamentIds))]
    public void Losing_on_purpose_never_pays(string id)
    {
        var tournament = Tournaments.Of(id);
        var honest = AverageWin(tournament, lost: 0, played: 1);
        foreach (var (lost, played) in new[] { (1, 1), (1, 5), (3, 3), (10, 3), (10, 20), (40, 10) })
            Assert.InRange(AverageWin(tournament, lost, played), 0, 0.99 * honest);
    }

    [Theory]
    [InlineData("golden-crown", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("duel", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("rainbow-cup", 0, 100, 400, 800, 1_200, 1_600)]
    [InlineData("star-week-vortawing", 0, 200, 500, 800, 1_200, 2_000)]
    public void A_higher_score_means_a_better_place(string id, params int[] scores)
    {
        var tournament = Tournaments.Of(id);
        var places = scores.Select(score =>
        {
            var luck = new Random(1);
            return Enumerable.Range(0, 10_000).Average(_ => Place(tournament, tournament.Game.TypicalScore, score, luck));
        }).ToList();
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second < pair.First, string.Join(" ", places)));
    }

    /// <summary>In cents, a gem taken for one, when so many games are lost on purpose before so many are played.</summary>
    static double AverageWin(Tournament tournament, int lost, int played)
    {
        const int Games = 60_000;
        var (game, luck) = (tournament.Game, new Random(1));
        var strength = (double)game.TypicalScore;
        long won = 0;
        for (var number = 0; number < Games; number++)
        {
            var score = number % (lost + played) < lost ? 0 : (long)game.Play(game.TypicalScore, luck);
            var prize = Prize.Of(Place(tournament, strength, score, luck), tournament.Prizes);
            won += prize.Cents + prize.Gems;
            strength = Strength.After(score, strength, game);
        }
        return (double)won / Games;
    }

    static int Place(Tournament tournament, double strength, long score, Random luck) =>
        1 + luck.GetItems(Rivals.All, tournament.RoomSize - 1).Count(rival => rival.Play(tournament.Game, strength, luck) > score);
}
