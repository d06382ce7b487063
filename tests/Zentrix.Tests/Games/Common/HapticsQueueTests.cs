/*
 * Sends five vibrations to the queue within one frame, and checks that the device gets them in the
 * same order, with the repeated one kept, but spread over several frames.
 */
using Velkor.Engine;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Games.Common;

public sealed class HapticsQueueTests
{
    [Fact]
    public void Simultaneous_vibrations_are_played_one_by_one()
    {
        using var game = new Headless();
        var played = new List<(int Pattern, int Frame)>();
        App.Device.Haptics.Played += pattern => played.Add((pattern, App.Clock.FrameCount));
        var queue = App.Scenes.Active.Root.Add(new HapticsQueue());
        HapticType[] burst = [HapticType.Success, HapticType.Selection, HapticType.Success, HapticType.Warning, HapticType.Failure];
        foreach (var haptic in burst) queue.Play(haptic);
        game.Run(0.1);
        Assert.Equal(burst.Select(haptic => (int)haptic), played.Select(haptic => haptic.Pattern));
        // If the queue sent them all at once, both frame numbers would be equal.
        Assert.True(played[^1].Frame - played[0].Frame >= 2);
    }
}
