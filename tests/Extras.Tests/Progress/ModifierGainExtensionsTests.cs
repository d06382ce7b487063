/*
 * Adds medal modifiers to ActiveModifiers and moves the clock to see whether their durations add
 * up or start afresh.
 */
using Velkor.Engine;
using Velkor.Extras.Progress;
using Velkor.Zentrix.Progress;

namespace Extras.Tests.Progress;

public sealed class ModifierGainExtensionsTests
{
    [Fact]
    public void The_same_modifier_extends_the_active_one_and_a_different_one_replaces_it()
    {
        using var game = new Headless();
        using var active = new ActiveModifiers([]);

        active.AddOrUpdate(new(ModifierType.MedalModifier, 2, 600));
        game.Time.Advance(500);
        active.AddOrUpdate(new(ModifierType.MedalModifier, 2, 3600));
        // 100 s of the first were left, so the sum is 3700 s and it outlives these 3600. Without
        // the extension it would be over now.
        game.Time.Advance(3600);
        game.Frame();
        Assert.Equal(2u, Assert.Single(active.Modifiers).Amount);

        active.AddOrUpdate(new(ModifierType.MedalModifier, 3, 3600));
        game.Time.Advance(3500);
        game.Frame();
        Assert.Equal(3u, Assert.Single(active.Modifiers).Amount);

        // The new one replaced the old with its own 3600 s, so it ends by 3601 s. Had the
        // remaining 100 s been added, it would still be active.
        game.Time.Advance(101);
        game.Frame();
        Assert.Empty(active.Modifiers);
    }
}
