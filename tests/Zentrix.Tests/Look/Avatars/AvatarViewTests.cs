using Velkor.Engine.Reactive;
using Velkor.Zentrix.Look.Avatars;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Look.Avatars;

public sealed class AvatarViewTests
{
    [Fact]
    public void An_unknown_avatar_clears_the_previous_one()
    {
        using var test = new TestSession();
        var avatar = new AvatarView(400);
        test.Show(avatar);
        avatar.Show(test.Session.Avatars, new ObservableValue<string?>(TestRooms.Avatar(1)));
        test.SaveScreenshot("avatar");
        Assert.NotNull(avatar.AvatarImage.Picture);

        avatar.Show(test.Session.Avatars, new ObservableValue<string?>("https://art.zentrix.game/avatars/unknown.png"));
        Assert.Null(avatar.AvatarImage.Picture);
    }
}
