/*
 * Checks when ActiveModifiers lets a modifier apply and how it copes with extreme data, using a
 * headless game whose clock the test moves.
 */
using Velkor.Engine;
using Velkor.Zentrix.Progress;

namespace Zentrix.Tests.Progress;

public sealed class ActiveModifiersTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void A_modifier_applies_until_it_expires()
    {
        using var active = new ActiveModifiers([new("medal_multiplier", 2, 600, App.Clock.UtcNow.ToUnixTimeSeconds())]);
        var modifier = Assert.Single(active.Modifiers);
        // The value 2 turns 3 into 5, so it isn't a plain doubling.
        Assert.Equal(5u, modifier.ApplyTo(3));

        // One second past the duration of 600. The frame lets the list drop the modifier, and even
        // the reference kept here then returns 3 unchanged.
        _game.Time.Advance(601);
        _game.Frame();
        Assert.Empty(active.Modifiers);
        Assert.Equal(3u, modifier.ApplyTo(3));
    }

    /// <summary>
    /// The first two ends lie beyond what a DateTime can hold, yet the modifiers stay in the list.
    /// Only the unknown type is left out.
    /// </summary>
    [Theory]
    [InlineData("medal_multiplier", 1e12, 1_900_000_000, 1)]
    [InlineData("medal_multiplier", 60, long.MaxValue, 1)]
    [InlineData("unheard_of", 60, 1_900_000_000, 0)]
    public void Modifiers_with_extreme_or_unknown_values_cause_no_error(string type, double duration, long start, int count)
    {
        using var active = new ActiveModifiers([new(type, 2, duration, start)]);
        _game.Frame();
        Assert.Equal(count, active.Modifiers.Count);
    }

    public void Dispose() => _game.Dispose();
}
