using Velkor.Engine;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Games.Common;

public sealed class HapticsQueueTests
{
    [Fact]
    public void A_burst_of_vibrations_is_felt_one_by_one()
    {
        using var program = new Headless();
        var felt = new List<(int Pattern, int Frame)>();
        App.Device.Haptics.Played += pattern => felt.Add((pattern, App.Clock.FrameCount));
        var queue = App.Scenes.Active.Root.Add(new HapticsQueue());
        HapticTypes[] burst = [HapticTypes.Success, HapticTypes.Selection, HapticTypes.Success, HapticTypes.Warning, HapticTypes.Failure];
        foreach (var haptic in burst) queue.Play(haptic);
        program.Run(0.1);
        Assert.Equal(burst.Select(haptic => (int)haptic), felt.Select(haptic => haptic.Pattern));
        Assert.True(felt[^1].Frame - felt[0].Frame >= 2);
    }
}
