using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Look.Avatars;

public sealed class SelectAvatarTests
{
    [Fact]
    public void A_press_chooses_the_avatar_and_lets_go_of_the_others()
    {
        using var page = new TestSession();
        var avatars = page.Session.Avatars.Free.Take(8).ToArray();
        var chosen = new ObservableValue<string?>(avatars[1]);
        var grid = Grid(4, [.. avatars.Select(avatar => new SelectAvatarButton(page.Session.Avatars, avatar, chosen).Node)]);
        page.Show(grid.Gap(Spacing.Medium).Pad((Spacing.Side, 200)).Fill());
        page.Game.Run(0.1);

        page.Game.Tap(grid.Children[6]);
        Assert.Equal(avatars[6], chosen.Value);
        page.Save("select-avatar");
    }
}
