using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Sound;
using Velkor.Engine.Text;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sounds;
using static Velkor.Engine.Build;

namespace Velkor.Zentrix.Look;

/// <summary>The pieces that all screens are put together from; import them with <c>using static</c>.</summary>
public static class Kit
{
    /// <summary>The text of a term; it follows the language.</summary>
    public static Label Term(string term, TextStyle style)
    {
        var label = Words("", style);
        label.Node.Own(label.FromLocalizedText(term));
        return label;
    }

    /// <summary>A text that the program fills in.</summary>
    public static Label Words(string text, TextStyle style)
    {
        var label = Label(text, style);
        label.Wraps = true;
        return label;
    }

    /// <summary>One line that shrinks rather than breaks: names, amounts, labels of buttons.</summary>
    public static Label Line(string text, TextStyle style)
    {
        var label = Label(text, style);
        (label.MaxLines, label.MinSize) = (1, style.Size * 0.6f);
        return label;
    }

    public static Image Icon(string name, float size = 56, Color? color = null)
    {
        var image = Image(Pictures.Icon(name)).Size(size, size);
        image.Color = color ?? Palette.White;
        return image;
    }

    public static Image Item(string name, float size = 72) => Image(Pictures.Item(name)).Size(size, size);

    /// <summary>The one main action of a screen; a tag may say what it costs.</summary>
    public static Button MainButton(string term, string? icon = null, Node? tag = null) => Key(term, icon, Surfaces.Gold, Palette.OnGold, tag);

    public static Button SideButton(string term, string? icon = null) => Key(term, icon, Surfaces.Violet, Palette.White);

    public static Button DangerButton(string term, string? icon = null) => Key(term, icon, Surfaces.Coral, Palette.White);

    /// <summary>An action that stays in the background.</summary>
    public static Button TextButton(string term) =>
        Press(Row(Fit(Term(term, Styles.Strong.In(Palette.Soft).Centered()))).Along(Align.Center).Height(96).Named(term));

    /// <summary>A round button with nothing but an icon.</summary>
    public static Button IconButton(string icon, float size = 104, PanelStyle? surface = null) =>
        Press(
            Stack(Icon(icon, size * 0.5f)).Size(size, size).On((surface ?? Surfaces.Raised) with { Radius = Corners.Full }).Named(icon),
            icon is "back" or "close" ? Clips.Back : Clips.ButtonPress);

    /// <summary>Makes what it is given a button that can be heard.</summary>
    public static Button Press(IHasNode look, Clip? sound = null)
    {
        var button = Button(look);
        button.Clicked += () => App.Sounds.PlayOnce(sound ?? Clips.ButtonPress);
        return button;
    }

    /// <summary>A switch between on and off.</summary>
    public static Toggle Switch()
    {
        var knob = Stack().Size(64, 64).On(Surfaces.Knob).Named("Knob");
        var track = Stack(knob).Size(136, 80).Named("Switch").Add(new Panel { Style = Surfaces.Track });
        var toggle = track.Node.Add(new Toggle { Knob = knob, Track = track, OnColor = Palette.Green, OffColor = Palette.Deep });
        toggle.Changed += _ => App.Sounds.PlayOnce(Clips.Toggle);
        return toggle;
    }

    /// <summary>Content on a card, from top to bottom.</summary>
    public static Node Card(params ReadOnlySpan<Node?> children) =>
        Column(children).Gap(Room.Medium).Pad(Room.Large).On(Surfaces.Card).Named("Card");

    /// <summary>A card over the dimmed screen that has to be answered first.</summary>
    public static Node Popup(params ReadOnlySpan<Node?> children)
    {
        var card = Column(children).Gap(Room.Medium).Pad((Room.Large, Room.Huge)).FitHeight()
            .On(Surfaces.Card with { Radius = Round.Popup }).Covers().With(new PopIn()).With(new PopupView { Sound = Clips.PopupOpen }).Named("Card");
        var screen = Stack(card.Width(Screen.Size.X - 2 * Room.Side)).On(Palette.Dim).Covers().Fill();
        return screen.Named("Popup");
    }

    /// <summary>A popup with a picture and a title above its messages and buttons.</summary>
    public static Node PicturePopup(string picture, string title, params ReadOnlySpan<Node?> content) => Popup([
        Image(Pictures.Find($"Screens/{picture}")).Height(420).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        .. content]);

    /// <summary>A popup about one of the things that can be won or owned.</summary>
    public static Node ItemPopup(string item, string title, params ReadOnlySpan<Node?> content) => Popup([
        Item(item, 300).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        .. content]);

    /// <summary>A popup that must be seen whatever else goes on.</summary>
    public static Node Notice(string picture, string title, params ReadOnlySpan<Node?> content) =>
        PicturePopup(picture, title, content).OnLayer(ScreenLayer.Notice);

    /// <summary>Stands where a list would be if it had something to show.</summary>
    public static Node EmptyList(string title, string message) => Column(
        Image(Pictures.Find("Screens/empty-list")).Height(420).AlignSelf(Align.Center),
        Term(title, Styles.Heading.Centered()),
        Message(message)).Gap(Room.Medium).Pad((Room.Side, 0)).Along(Align.Center).Named("Empty");

    public static Label Message(string term) => Term(term, Styles.Body.Centered().In(Palette.Soft));

    /// <summary>A ring that turns while something is awaited.</summary>
    public static Node Spinner(float size = 96) =>
        Image(Pictures.Find("Brand/spinner")).Size(size, size).With(new LoadingImageRotation { RotationSpeed = -300 });

    public static T OnLayer<T>(this T item, int layer) where T : IHasNode
    {
        item.Node.Layer = layer;
        return item;
    }

    static Button Key(string term, string? icon, PanelStyle surface, Color color, Node? tag = null)
    {
        var label = Fit(Term(term, Styles.Button.In(color).Centered()));
        var look = Row(icon is null ? null : Icon(icon, 52, color), label, tag)
            .Gap(Room.Small).Pad(new(Room.Large, Room.Small, Room.Large, Room.Small + 12)).Along(Align.Center)
            .Height(136).On(surface).Named(term);
        return Press(look);
    }

    static Label Fit(Label label)
    {
        (label.Wraps, label.MaxLines, label.MinSize) = (false, 1, label.Style.Size * 0.6f);
        return label;
    }
}
