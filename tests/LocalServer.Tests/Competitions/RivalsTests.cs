/*
 * Simulates players against the rivals without starting a server, and checks that difficulty,
 * places and prizes stay within the intended bounds. `Score` draws what a player of a given skill
 * reaches, `Play` draws the rivals' scores for that room, and `AverageWin` repeats both over many
 * games while it carries the winnings that set the difficulty in cash games. A skill of 1 stands
 * for the game's typical score. The random generators have fixed seeds, so a failure can be
 * repeated, but changes to the rules or to the order of random draws shift the measured values.
 */
using LocalServer.Accounts;
using LocalServer.Competitions;

namespace LocalServer.Tests.Competitions;

/// <summary>Plays thousands of rooms by the server's own rules.</summary>
public class RivalsTests
{
    /// <summary>
    /// Passes ids instead of tournaments, so each test looks its tournament up again. A new
    /// tournament with a cash first prize is tested without a change here.
    /// </summary>
    public static TheoryData<string> CashTournaments => [.. Tournaments.All.Where(tournament => tournament.FirstPrizeCents > 0).Select(tournament => tournament.Id)];

    [Fact]
    public void Rival_names_follow_the_rules_for_player_names() => Assert.All(Rivals.All, rival => Assert.True(PlayerNames.IsAllowed(rival.Name), rival.Name));

    /// <summary>
    /// Number 0 is the onboarding game. The first two tournament games are easier, too; from the third on, the difficulty is constant. In
    /// rooms of ten, wins are rarer.
    /// </summary>
    [Theory]
    [InlineData("sunrise-cup", 0.5, 0.05, 0.15, 0.09)]
    [InlineData("sunrise-cup", 1, 0.1, 0.25, 0.07)]
    [InlineData("sunrise-cup", 4, 0.1, 0.25, 0.07)]
    [InlineData("rainbow-cup", 0.5, 0.05, 0.2, 0.2)]
    [InlineData("rainbow-cup", 1.5, 0.1, 0.25, 0.2)]
    [InlineData("star-week-vortawing", 0.5, 0.02, 0.1, 0.09)]
    [InlineData("star-week-vortawing", 4, 0.05, 0.15, 0.07)]
    public void Rivals_match_the_skill_of_the_player_in_games_for_gems(string id, double skill, double minWins, double maxWins, double maxDistance)
    {
        const int Players = 2_000;
        var tournament = Tournaments.Of(id);
        // `wins` counts, over all players, the wins in their game of the same number, from 0 to
        // 30.
        var (wins, distances) = (new int[31], new List<double>());
        for (var player = 0; player < Players; player++)
        {
            var random = new Random(player);
            var scores = new List<long>();
            for (var number = 0; number < wins.Length; number++)
            {
                // The score is added first because both the difficulty and `Play` take the list
                // with the current game as its last entry.
                scores.Add(Score(tournament, skill, random));
                var (own, rivals) = (scores[^1], Play(tournament, scores, RivalDifficulty.ForGems(tournament.Game, scores), random));
                // The rivals are sorted, so comparing the best one is enough. A tie counts as a
                // win for the player.
                if (rivals[0] <= own)
                    wins[number]++;
                else if (number >= 3)
                    distances.Add(rivals.Last(score => score > own) / (own + 1.0) - 1);
            }
        }
        // Games 1 and 2 must be won at least 30% more often than game 3, where the constant
        // difficulty begins.
        Assert.True(wins[1] > 1.3 * wins[3] && wins[2] > 1.3 * wins[3], string.Join(" ", wins));
        Assert.All(new[] { 3, 10, 30 }, number => Assert.InRange((double)wins[number] / Players, minWins, maxWins));
        // Takes the median, so a few very large gaps don't decide the result.
        Assert.InRange(distances.Order().ElementAt(distances.Count / 2), 0.01, maxDistance);
    }

    [Theory]
    [MemberData(nameof(CashTournaments))]
    public void Losing_on_purpose_or_abandoning_games_does_not_increase_cash_winnings(string id)
    {
        var tournament = Tournaments.Of(id);
        foreach (var skill in new[] { 0.5, 1, 3 })
        {
            var average = skill * tournament.Game.TypicalScore;
            var honest = AverageWin(tournament, skill, (_, score) => score);
            // The four ways to lose on purpose are: holding back at 80% of the average, wasting
            // every second game, wasting the first 50 games, and abandoning games below 70% of the
            // average. Each must win no more than honest play with the same seeds.
            Assert.InRange(AverageWin(tournament, skill, (_, score) => Math.Min(score, 0.8 * average)), 0, honest);
            Assert.InRange(AverageWin(tournament, skill, (number, score) => number % 2 == 0 ? score : 10), 0, honest);
            Assert.InRange(AverageWin(tournament, skill, (number, score) => number < 50 ? 10 : score), 0, honest);
            Assert.InRange(AverageWin(tournament, skill, (_, score) => score < 0.7 * average ? null : score), 0, honest);
        }
    }

    /// <summary>Compares the average win over 300 games with the average prize.</summary>
    [Theory]
    [MemberData(nameof(CashTournaments))]
    public void Better_players_win_moderately_more_cash(string id)
    {
        var tournament = Tournaments.Of(id);
        // The average over all places is what a player wins if each place is equally likely. With
        // prizes of 100 and 0 cents in a room of two it would be 50, and a ratio of 1 means
        // exactly this share.
        var averagePrize = Enumerable.Range(1, tournament.RoomSize).Average(place => Prize.Of(place, tournament.Prizes).Cents);
        Assert.InRange(AverageWin(tournament, 0.5, (_, score) => score) / averagePrize, 0.8, 0.96);
        Assert.InRange(AverageWin(tournament, 1, (_, score) => score) / averagePrize, 0.98, 1.02);
        Assert.InRange(AverageWin(tournament, 3, (_, score) => score) / averagePrize, 1.05, 1.35);
        // This player ignores the drawn score and always reaches five times the typical one, yet
        // the growing difficulty must keep the winnings below 1.6 times the average prize.
        Assert.InRange(AverageWin(tournament, 1, (_, _) => 5 * tournament.Game.TypicalScore) / averagePrize, 1.1, 1.6);
    }

    [Theory]
    [InlineData("golden-crown", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("duel", 0, 25_000, 40_000, 55_000, 70_000, 90_000, 120_000)]
    [InlineData("rainbow-cup", 0, 100, 400, 800, 1_200, 1_600)]
    [InlineData("star-week-vortawing", 0, 200, 500, 800, 1_200, 2_000)]
    public void A_higher_score_means_a_better_place(string id, params int[] scores)
    {
        // The earlier scores, the difficulty and the seed are the same for each tested score, so a
        // different place can only come from the last score.
        var tournament = Tournaments.Of(id);
        var before = Enumerable.Repeat((long)tournament.Game.TypicalScore, 10);
        var places = scores.Select(score =>
        {
            var random = new Random(1);
            return Enumerable.Range(0, 5_000).Average(_ =>
                Play(tournament, [.. before, score], tournament.Game.TypicalScore, random).Count(rival => rival > score));
        }).ToList();
        // Compares each score with the next higher one: the average number of rivals ahead must
        // fall at every step.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second < pair.First, string.Join(" ", places)));
    }

    /// <summary>
    /// Average win in cents. The callback changes each score, or returns null to abandon the game, which is refunded twice a day.
    /// </summary>
    static double AverageWin(Tournament tournament, double skill, Func<int, double, double?> play)
    {
        const int Players = 150, Games = 300, GamesADay = 5;
        var won = 0L;
        for (var player = 0; player < Players; player++)
        {
            var random = new Random(player);
            // Starts with five typical scores, so that the rivals have a history to go by from the
            // first game on.
            var scores = Enumerable.Repeat((long)tournament.Game.TypicalScore, 5).ToList();
            var (winnings, refundsLeft) = (0.0, 0);
            for (var number = 0; number < Games; number++)
            {
                if (number % GamesADay == 0)
                    refundsLeft = 2;
                var score = play(number, Score(tournament, skill, random));
                // Each refund counts towards the winnings, and the same game is then played again.
                // With two refunds left, a callback that returns null three times uses both, and
                // the third attempt counts.
                for (; score is null && refundsLeft > 0; refundsLeft--)
                {
                    winnings += Winnings.GainPerRefund;
                    score = play(number, Score(tournament, skill, random));
                }
                // A game abandoned without a refund left counts with 10 points.
                scores.Add(tournament.Game.RoundToPossible(score ?? 10));
                // The difficulty depends on the winnings before this game, so they are updated
                // only after the prize is known.
                var rivals = Play(tournament, scores, RivalDifficulty.ForCash(tournament.Game, winnings), random);
                // Only rivals with more points push the player down, so a tie gives the better
                // place: no rival ahead means place 1.
                var prize = Prize.Of(1 + rivals.Count(rival => rival > scores[^1]), tournament.Prizes);
                winnings = Winnings.After(winnings, tournament, prize);
                won += prize.Cents;
            }
        }
        return (double)won / Players / Games;
    }

    /// <summary>
    /// Rounds to a score that the game can really produce, as the rivals are compared with it point
    /// by point.
    /// </summary>
    static long Score(Tournament tournament, double skill, Random random) =>
        tournament.Game.RoundToPossible(tournament.Game.Play(skill * tournament.Game.TypicalScore, random));

    /// <summary>The rivals' scores in the last of the player's games, highest first.</summary>
    static List<long> Play(Tournament tournament, List<long> scores, double difficulty, Random random)
    {
        // The room has one rival fewer than its size because the player takes a place, too.
        // `GetItems` draws with replacement, so a rival may occur twice in a simulated room.
        var rivalScores = new RivalScores(tournament.Game, tournament.RoomSize, scores, difficulty);
        return [.. random.GetItems(Rivals.All, tournament.RoomSize - 1).Select(rival => rivalScores.Play(rival, random)).OrderDescending()];
    }
}
