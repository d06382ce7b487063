/*
 * Follows timed bonuses through expiry, extension and replacement by moving a fake clock and
 * running frames, since expired modifiers are taken off the list during a frame.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Progress;

namespace Zentrix.Tests.Config;

public sealed class ActiveModifiersTests
{
    [Fact]
    public void More_of_the_same_bonus_lasts_longer_and_another_takes_its_place()
    {
        using var game = new Headless();
        var (modifiers, update) = (new ObservableList<ModifierData>(), new ObservableCommand<ModifierUpdateData>());
        // Started an hour ago for 600 seconds, so it ran out 50 minutes ago.
        var over = new ModifierData(App.Clock.UtcNow.AddHours(-1)) { enabled = { Value = true }, durationInSeconds = { Value = 600 } };
        modifiers.Add(over);
        using var pm = new ActiveModifiersPm(new() { activeModifiers = modifiers, addOrUpdateModifierCommand = update });
        game.Frame();
        Assert.Empty(modifiers);
        Assert.False(over.enabled.Value);

        update.Execute(new(ModifierType.MedalModifier, 2, 600));
        game.Time.Advance(500);
        // The same amount adds time: 100 seconds are left, 3600 more make 3700, and 100 remain
        // after the next advance.
        update.Execute(new(ModifierType.MedalModifier, 2, 3600));
        game.Time.Advance(3600);
        game.Frame();
        Assert.Equal(5u, Assert.Single(modifiers).CalculateTotalMultiplayer(3));

        // Another amount replaces the bonus and its remaining time. It ends after 3600 seconds, so
        // 3500 + 101 is past the end; with the old 100 seconds added it would still be running.
        update.Execute(new(ModifierType.MedalModifier, 3, 3600));
        game.Time.Advance(3500);
        game.Frame();
        Assert.Equal(3u, Assert.Single(modifiers).amount.Value);

        game.Time.Advance(101);
        game.Frame();
        Assert.Empty(modifiers);

        // About 31,700 years, beyond what DateTime can hold, so computing the end must not
        // overflow.
        update.Execute(new(ModifierType.MedalModifier, 2, 1e12));
        game.Frame();
        Assert.Single(modifiers);
    }
}
