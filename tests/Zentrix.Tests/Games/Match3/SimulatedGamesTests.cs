/*
 * Lets the bot play whole puzzles and checks the balance of the game as well as its bookkeeping.
 * Each game is replayed from its steps alongside, and both fields must agree after every turn.
 * Games share no puzzle or replay, so they can run in parallel.
 */
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

public sealed class SimulatedGamesTests
{
    const int Games = 2000;

    [Fact]
    public void The_bot_wins_about_half_of_the_games_and_all_scores_add_up()
    {
        var games = Enumerable.Range(0, Games).AsParallel().Select(Play).ToList();

        var won = games.Where(game => game.FinishReason == Match3FinishReason.GoalDone).ToList();
        // The seeds are always 0 to 1999, so the number of wins changes only with the rules or the
        // bot. It must lie between 900 and 1160.
        Assert.InRange(won.Count, Games * 0.45, Games * 0.58);
        Assert.All(won, game => Assert.InRange(game.Score, 530, 1900));
        Assert.All(games.Except(won), game => Assert.InRange(game.Score, 30, 300));
        // With 1000 wins, each color must be the goal of 125 to 222 of them.
        Assert.All(Match3Content.Colors, color => Assert.InRange(won.Count(game => game.Goal == color), won.Count / 8, won.Count / 4.5));
    }

    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        var (first, second) = (Play(7), Play(7));

        Assert.Equal((first.Score, first.Goal, first.Stats.Moves), (second.Score, second.Goal, second.Stats.Moves));
        Assert.All(TileField.Cells, cell => Assert.Equal(first.Field[cell], second.Field[cell]));
    }

    static Puzzle Play(int seed)
    {
        var puzzle = new Puzzle(seed);
        // The replay copies the field, so it must be created before the first turn.
        var replay = new Replay(puzzle.Field);
        Assert.Empty(puzzle.Field.FindMatches());
        while (!puzzle.TryFinish())
        {
            Assert.True(puzzle.Field.PossibleSwaps().Any() || puzzle.Boosters.Any(booster => booster.IsReady));
            replay.Play(Match3Bot.Play(puzzle));
            Assert.Empty(puzzle.Field.FindMatches());
            // The replay counts one point for each cleared tile, so the score must equal that
            // number.
            Assert.Equal(puzzle.Score, replay.Points);
            foreach (var cell in TileField.Cells)
            {
                Assert.True(puzzle.Field[cell].IsMovable);
                Assert.Equal(puzzle.Field[cell], replay.Field[cell]);
            }
        }

        return puzzle;
    }
}
