using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Look.Avatars;

public sealed class SelectAvatarButton : Component
{
    const float Size = 208;

    /// <param name="chosen">The selected avatar, shared by all buttons.</param>
    public SelectAvatarButton(AvatarCache avatars, string avatar, ObservableValue<string?> chosen)
    {
        var view = new AvatarView(Size);
        view.Show(avatars, avatar);
        var mark = Stack(Ring(), Check()).Fill().Named("Chosen");
        var button = MakeButton(Stack(view, mark).Size(Size, Size));
        button.Clicked += () => chosen.Value = avatar;
        Stack(button).Height(Size).Named("SelectAvatar").Add(this);
        Node.Own(chosen.Subscribe(current => mark.Active = current == avatar));
    }

    static Node Ring() => Stack().Fill(-10).On(new PanelStyle { Radius = Corners.Full, BorderColor = Palette.Gold, BorderWidth = 12 });

    static Node Check() => Stack(Icon("check", 40, Palette.OnGold)).Size(68, 68).At(Anchor.BottomRight)
        .On(Surfaces.Gold.Rounded.Flat).With(new PopIn());
}
