using LocalServer.Accounts;
using LocalServer.Competitions;

namespace LocalServer.Tests.Competitions;

/// <summary>Plays thousands of rooms by the server's own rules.</summary>
public class RivalsTests
{
    static readonly Tournament SunriseCup = Tournaments.Of("sunrise-cup");
    static readonly Tournament RainbowCup = Tournaments.Of("rainbow-cup");

    public static TheoryData<string> CashTournaments => [.. Tournaments.All.Where(tournament => tournament.Cents > 0).Select(tournament => tournament.Id)];

    [Fact]
    public void They_are_called_what_players_may_call_themselves() => Assert.All(Rivals.All, rival => Assert.True(Names.IsAllowed(rival.Name), rival.Name));

    /// <summary>The first two cups are easier; from the third on all are alike. Where ten meet, fewer come first.</summary>
    [Theory]
    [InlineData("sunrise-cup", 0.5, 0.05, 0.15, 0.09)]
    [InlineData("sunrise-cup", 1, 0.1, 0.25, 0.07)]
    [InlineData("sunrise-cup", 4, 0.1, 0.25, 0.07)]
    [InlineData("rainbow-cup", 0.5, 0.05, 0.2, 0.2)]
    [InlineData("rainbow-cup", 1.5, 0.1, 0.25, 0.2)]
    [InlineData("star-week-vortawing", 0.5, 0.02, 0.1, 0.09)]
    [InlineData("star-week-vortawing", 4, 0.05, 0.15, 0.07)]
    public void Races_are_close_and_open_for_the_good_as_for_the_bad(string id, double skill, double least, double most, double distance)
    {
        const int Players = 2_000;
        var tournament = Tournaments.Of(id);
        var (wins, distances) = (new int[31], new List<double>());
        for (var player = 0; player < Players; player++)
        {
            var luck = new Random(player);
            var games = new List<PlayedGame>();
            for (var number = 0; number < wins.Length; number++)
            {
                games.Add(new(Score(tournament, skill, luck)));
                var (own, rivals) = (games[^1].Score, Play(tournament, games, luck));
                if (rivals[0] <= own) wins[number]++;
                else if (number >= 3) distances.Add(rivals.Last(score => score > own) / (own + 1.0) - 1);
            }
        }
        Assert.True(wins[1] > 1.3 * wins[3] && wins[2] > 1.3 * wins[3], string.Join(" ", wins));
        Assert.All(new[] { 3, 10, 30 }, number => Assert.InRange((double)wins[number] / Players, least, most));
        Assert.InRange(distances.Order().ElementAt(distances.Count / 2), 0.01, distance);
    }

    [Theory]
    [MemberData(nameof(CashTournaments))]
    public void Losing_on_purpose_never_pays_in_cash(string id)
    {
        var tournament = Tournaments.Of(id);
        var honest = AverageWin(tournament, tournament, lost: 0, played: 1);
        foreach (var (lost, played) in new[] { (1, 1), (1, 5), (3, 3), (10, 3), (10, 20), (40, 10) })
            Assert.InRange(AverageWin(tournament, tournament, lost, played), 0, 0.99 * honest);

        // Elsewhere it costs less, but makes no rival weaker here.
        var cup = tournament.Game == Games.Blocks ? SunriseCup : RainbowCup;
        Assert.InRange(AverageWin(tournament, cup, lost: 5, played: 1), 0, 1.02 * honest);
    }

    [Theory]
    [InlineData("golden-crown", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("duel", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("rainbow-cup", 0, 100, 400, 800, 1_200, 1_600)]
    [InlineData("star-week-vortawing", 0, 200, 500, 800, 1_200, 2_000)]
    public void A_higher_score_means_a_better_place(string id, params int[] scores)
    {
        var tournament = Tournaments.Of(id);
        var before = Enumerable.Repeat(new PlayedGame(tournament.Game.TypicalScore, tournament.Cents), 10);
        var places = scores.Select(score =>
        {
            var luck = new Random(1);
            return Enumerable.Range(0, 5_000).Average(_ => Play(tournament, [.. before, new(score, tournament.Cents)], luck).Count(rival => rival > score));
        }).ToList();
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second < pair.First, string.Join(" ", places)));
    }

    /// <summary>In cents, a gem taken for one, of the games in the tournament, when so many are lost on purpose before so many are played.</summary>
    static double AverageWin(Tournament tournament, Tournament lostIn, int lost, int played)
    {
        const int Players = 400, GamesBefore = 10, Games = 120;
        long won = 0, counted = 0;
        for (var player = 0; player < Players; player++)
        {
            var luck = new Random(player);
            var games = new List<PlayedGame>();
            for (var number = -GamesBefore; number < Games; number++)
            {
                var isLost = number >= 0 && number % (lost + played) < lost;
                var where = isLost ? lostIn : tournament;
                games.Add(new(isLost ? 0 : Score(where, skill: 1, luck), where.Cents));
                if (number < 0 || where != tournament) continue;
                var prize = Prize.Of(1 + Play(tournament, games, luck).Count(score => score > games[^1].Score), tournament.Prizes);
                won += prize.Cents + prize.Gems;
                counted++;
            }
        }
        return (double)won / counted;
    }

    static long Score(Tournament tournament, double skill, Random luck) =>
        tournament.Game.Reachable(tournament.Game.Play(skill * tournament.Game.TypicalScore, luck));

    /// <summary>What the rivals reach in the last of the games, best first.</summary>
    static List<long> Play(Tournament tournament, List<PlayedGame> games, Random luck)
    {
        var race = new Race(tournament.Game, tournament.RoomSize, games, tournament.Cents);
        return [.. luck.GetItems(Rivals.All, tournament.RoomSize - 1).Select(rival => race.Play(rival, luck)).OrderDescending()];
    }
}
