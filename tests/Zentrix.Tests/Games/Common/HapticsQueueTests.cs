using Velkor.Engine;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Games.Common;

public sealed class HapticsQueueTests
{
    [Fact]
    public void A_burst_of_vibrations_is_felt_one_by_one()
    {
        using var program = new Headless();
        var (felt, asked) = (new ReactiveEvent<HapticTypes>(), new ReactiveEvent<HapticTypes>());
        var times = new List<(HapticTypes, int)>();
        felt.Subscribe(haptic => times.Add((haptic, App.Clock.FrameCount)));
        using var queue = new HapticsQueuePm(felt, asked);
        HapticTypes[] burst = [HapticTypes.SUCCESS, HapticTypes.SELECTION, HapticTypes.SUCCESS, HapticTypes.WARNING, HapticTypes.FAILURE];
        foreach (var haptic in burst) asked.Notify(haptic);
        program.Run(0.1);
        Assert.Equal(burst, times.Select(time => time.Item1));
        Assert.True(times[^1].Item2 - times[0].Item2 >= 2);
    }
}
