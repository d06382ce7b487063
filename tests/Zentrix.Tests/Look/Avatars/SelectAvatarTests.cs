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
        var avatars = page.UiBuilderCtx.ContentStorage.RemoteFakeImages.Images.Keys.Take(8).ToArray();
        var chosen = new ObservableValue<string?>(avatars[1]);
        var grid = Grid(4).Gap(Room.Medium).Pad((Room.Side, 200)).Fill();
        page.Show(grid);
        foreach (var avatar in avatars)
            grid.Instantiate(SelectAvatarButtonTemplate.Build)
                .SetCtx(new() { spritesStorage = page.UiBuilderCtx.SpritesStorage, avatarImage = avatar, newAvatarImage = chosen });
        page.Game.Run(0.1);

        page.Game.Tap(grid.Children[6]);
        Assert.Equal(avatars[6], chosen.Value);
        page.Save("select-avatar");
    }
}
