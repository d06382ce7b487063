using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Look.Avatars;

public sealed class SelectAvatarButtonTests
{
    [Fact]
    public void Pressing_an_avatar_selects_it()
    {
        using var test = new TestSession();
        var avatars = test.Session.Avatars.Free.Take(8).ToArray();
        var chosen = new ObservableValue<string?>(avatars[1]);
        var grid = Grid(4, [.. avatars.Select(avatar => new SelectAvatarButton(test.Session.Avatars, avatar, chosen).Node)]);
        test.Show(grid.Gap(Spacing.Medium).Pad((Spacing.Side, 200)).Fill());
        test.Game.Run(0.1);

        test.Game.Tap(grid.Children[6]);
        Assert.Equal(avatars[6], chosen.Value);
        test.SaveScreenshot("select-avatar");
    }
}
