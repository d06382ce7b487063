using Velkor.Engine;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Unused.Progress;

namespace Zentrix.Tests.Progress;

public sealed class ActiveModifiersTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void The_same_modifier_extends_the_active_one_and_a_different_one_replaces_it()
    {
        using var active = new ActiveModifiers([new("medal_multiplier", 2, 600, App.Clock.UtcNow.AddHours(-1).ToUnixTimeSeconds())]);
        var expired = Assert.Single(active.Modifiers);
        _game.Frame();
        Assert.Empty(active.Modifiers);
        Assert.Equal(3u, expired.ApplyTo(3));

        active.AddOrUpdate(new(ModifierType.MedalModifier, 2, 600));
        _game.Time.Advance(500);
        active.AddOrUpdate(new(ModifierType.MedalModifier, 2, 3600));
        _game.Time.Advance(3600);
        _game.Frame();
        Assert.Equal(5u, Assert.Single(active.Modifiers).ApplyTo(3));

        active.AddOrUpdate(new(ModifierType.MedalModifier, 3, 3600));
        _game.Time.Advance(3500);
        _game.Frame();
        Assert.Equal(3u, Assert.Single(active.Modifiers).Amount);

        _game.Time.Advance(101);
        _game.Frame();
        Assert.Empty(active.Modifiers);
    }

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
