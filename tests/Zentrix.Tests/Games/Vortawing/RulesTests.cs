/*
 * Checks the rules of a flight without a host, mostly by letting VortawingBot fly and then reading
 * the flight or the events it raised. Seeds fix both course and bot, so the limits are tested on
 * the same flights each time.
 */
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class RulesTests
{
    [Fact]
    public void Steadier_players_fly_longer_and_the_best_for_over_a_minute()
    {
        // Sorting makes the order of the parallel flights irrelevant. Element 15 of 30 is the
        // upper of the two middle times.
        var medians = new[] { 0f, 1.2f, 2.4f }.Select(unsteadiness => Enumerable.Range(0, 30).AsParallel()
            .Select(seed => new VortawingBot(new(seed), seed, unsteadiness).Play(seconds: 180).Time).Order().ElementAt(15)).ToList();

        Assert.True(medians is [> 90, > 45, > 20] && medians.SequenceEqual(medians.OrderDescending()), string.Join(" ", medians));
    }

    [Fact]
    public void The_same_seed_and_jumps_give_the_same_flight()
    {
        var (first, second) = (new VortawingBot(new(7)).Play(60), new VortawingBot(new(7)).Play(60));

        Assert.Equal((first.Score, first.Position, first.Time), (second.Score, second.Position, second.Time));
    }

    [Fact]
    public void The_course_alternates_obstacles_and_patterns_and_gets_harder()
    {
        var flight = new Flight(seed: 5);
        // These obstacles were there before anyone could listen to Added, so they are entered by
        // hand with stage 0.
        var added = flight.Course.Obstacles.Select(obstacle => (obstacle.Plan, Stage: 0)).ToList();
        flight.Course.Added += obstacle => added.Add((obstacle.Plan, flight.Stage));
        new VortawingBot(flight).Play(60);

        Assert.True(added.Count > 15);
        for (var i = 0; i < added.Count; i++)
        {
            var (plan, stage) = added[i];
            // With three obstacles per pattern, for example, indexes 3, 7 and 11 would have to be
            // patterns.
            Assert.Equal(i % (VortawingContent.ObstaclesPerPattern + 1) == VortawingContent.ObstaclesPerPattern, plan.IsPattern);
            // A plan may be easier than the current stage but not harder, and doesn't come twice
            // in a row.
            Assert.True(plan.Stage <= stage && (i == 0 || plan != added[i - 1].Plan));
        }
    }

    [Fact]
    public void A_completed_pattern_pays_a_bonus()
    {
        var flight = new Flight(seed: 3);
        var (patterns, points) = (0, 0u);
        flight.PatternDone += () => patterns++;
        flight.Scored += paid => points += paid;
        new VortawingBot(flight).Play(60);

        Assert.True(patterns > 0);
        Assert.Equal(flight.Score, points);
        // Only a lower limit, which leaves room for points paid for other things.
        Assert.True(points >= flight.Diamonds * VortawingContent.DiamondPoints + patterns * VortawingContent.PatternPoints);
    }

    [Fact]
    public void A_jump_sets_the_vertical_speed_but_cannot_leave_the_screen()
    {
        var flight = new Flight(seed: 1);
        flight.Advance(0.1f);
        Assert.True(flight.Jump() && flight.VerticalSpeed == VortawingContent.JumpSpeed);
        while (flight.Jump()) flight.Advance(1 / 60f);
        // The loop jumps in each frame until a jump is refused, so the flyer can pass the limit
        // only by the last frame's rise.
        Assert.InRange(flight.Position.Y, VortawingContent.MaxHeightToJump, VortawingContent.MaxHeightToJump + 0.3f);
        Assert.False(flight.IsOver);
    }
}
