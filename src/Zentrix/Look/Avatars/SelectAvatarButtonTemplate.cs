using Velkor.Engine.Layout;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Look.Avatars;

static class SelectAvatarButtonTemplate
{
    const float Size = 208;

    public static SelectAvatarButtonView Build()
    {
        var avatar = AvatarTemplate.Build(Size);
        var atRest = Stack().Named("AtRest");
        var chosen = Stack(Ring(), Check()).Fill().Named("Chosen");
        var look = Stack(avatar, atRest, chosen).Size(Size, Size);
        var states = look.Add(new StatesSwitcher { StatesList = [atRest, chosen], DefaultStateIndex = 0 });
        return Stack(look).Height(Size).Named("SelectAvatar")
            .Add(new SelectAvatarButtonView { AvatarView = avatar, Button = Press(look), StatesSwitcher = states });
    }

    static Node Ring() => Stack().Fill(-10).On(new PanelStyle { Radius = Corners.Full, BorderColor = Palette.Gold, BorderWidth = 12 });

    static Node Check() => Stack(Icon("check", 40, Palette.OnGold)).Size(68, 68).At(Anchor.BottomRight)
        .On(Surfaces.Gold with { Radius = Corners.Full, LowerEdge = default }).With(new PopIn());
}
