using Velkor.Engine.Reactive;
using Velkor.Zentrix.Look.Avatars;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Look.Avatars;

public sealed class AvatarViewTests
{
    [Fact]
    public void An_unknown_avatar_clears_the_previous_one()
    {
        using var page = new TestSession();
        var avatar = new AvatarView(400);
        page.Show(avatar);
        avatar.Show(page.Session.Avatars, new ObservableValue<string?>(TestRooms.Avatar(1)));
        page.Save("avatar");
        Assert.NotNull(avatar.AvatarImage.Picture);

        avatar.Show(page.Session.Avatars, new ObservableValue<string?>("https://art.zentrix.game/avatars/unknown.png"));
        Assert.Null(avatar.AvatarImage.Picture);
    }
}
