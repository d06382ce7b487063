using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Sound;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>The UI elements that all screens are built from; import them with <c>using static</c>.</summary>
public static class Kit
{
    /// <summary>A localized text, with the values for its placeholders. It updates when the language changes.</summary>
    public static Label Term(string term, TextStyle style, params object?[] values) => Paragraph("", style).SetTerm(term, values);

    /// <summary>A text that wraps and isn't localized.</summary>
    public static Label Paragraph(string text, TextStyle style)
    {
        var label = Label(text, style);
        label.Wraps = true;
        return label;
    }

    /// <summary>A line of text that shrinks to fit instead of wrapping, for names, amounts and button labels.</summary>
    public static Label Line(string text, TextStyle style)
    {
        var label = Label(text, style);
        label.MaxLines = 1;
        label.MinSize = style.Size * 0.6f;
        return label;
    }

    /// <summary>Keeps a localized text on one line, like <see cref="Line"/>.</summary>
    public static Label Fit(Label label)
    {
        label.Wraps = false;
        label.MaxLines = 1;
        label.MinSize = label.Style.Size * 0.6f;
        return label;
    }

    public static Image Icon(string name, float size = 56, Color? color = null)
    {
        var image = Image(Pictures.Icon(name)).Size(size, size);
        image.Color = color ?? Palette.White;
        return image;
    }

    public static Image Item(string name, float size = 72) => Image(Pictures.Item(name)).Size(size, size);

    /// <summary>A large picture that shows the topic of a screen.</summary>
    public static Image Illustration(string name) => Image(Pictures.Find($"Screens/{name}")).Height(420);

    /// <summary>The button for a screen's main action. The tag can show its price.</summary>
    public static Button MainButton(string term, string? icon = null, Node? tag = null) => ColoredButton(term, icon, Surfaces.Gold, Palette.OnGold, tag);

    public static Button SideButton(string term, string? icon = null) => ColoredButton(term, icon, Surfaces.Violet, Palette.White);

    public static Button DangerButton(string term, string? icon = null) => ColoredButton(term, icon, Surfaces.Coral, Palette.White);

    /// <summary>A secondary action: a button with only text.</summary>
    public static Button TextButton(string term) =>
        MakeButton(Row(Fit(Term(term, Styles.Strong.In(Palette.Soft).Centered()))).Along(Align.Center).Height(Spacing.TextButton).Named(term));

    /// <summary>A round button with only an icon.</summary>
    public static Button IconButton(string icon, float size = 104, PanelStyle? surface = null) =>
        MakeButton(
            Stack(Icon(icon, size * 0.5f)).Size(size, size).On((surface ?? Surfaces.Raised).Rounded).Named(icon),
            icon is "back" or "close" ? Clips.Back : Clips.ButtonPress);

    /// <summary>Turns a node into a button with a click sound.</summary>
    public static Button MakeButton(IHasNode face, Clip? sound = null)
    {
        var button = Button(face);
        button.Clicked += () => App.Sounds.PlayOnce(sound ?? Clips.ButtonPress);
        return button;
    }

    public static Toggle Switch()
    {
        var knob = Stack().Size(64, 64).On(Surfaces.Knob).Named("Knob");
        var track = Stack(knob).Size(136, 80).Named("Switch").Add(new Panel { Style = Surfaces.Track });
        var toggle = track.Node.Add(new Toggle { Knob = knob, Track = track, OnColor = Palette.Green, OffColor = Palette.Deep });
        toggle.Changed += _ => App.Sounds.PlayOnce(Clips.Toggle);
        return toggle;
    }

    /// <summary>A text field with its error message below. The hint is the term of its placeholder.</summary>
    public static FormField FormField(string hint, int lines = 1)
    {
        var input = TextField("", Styles.Body);
        input.IsMultiline = lines > 1;
        input.Padding = (Spacing.Medium, Spacing.Medium);
        input.PlaceholderColor = Palette.Soft.WithAlpha(0.6f);
        input.SelectionColor = Palette.Violet;
        input.CaretColor = Palette.GoldLight;
        var surface = input.Height(lines * Styles.Body.Size * Styles.Body.LineHeight + input.Padding.Height).Node.Add(new Panel { Style = Surfaces.Well });
        var error = Paragraph("", Styles.Small.In(Palette.CoralLight));
        return Column(input, Row(error.Grow()).Pad((Spacing.Medium, 0)).Hidden()).Gap(Spacing.Tiny).Named(hint)
            .Add(new FormField { Hint = hint, Input = input, Surface = surface, ErrorText = error });
    }

    /// <summary>A drop-down list of texts.</summary>
    public static DropDown Choice(params IReadOnlyList<string> items)
    {
        var caption = Line("", Styles.Strong);
        var choice = Row(caption.Grow(), Icon("chevron-down", 48, Palette.Soft)).Gap(Spacing.Small).Pad((Spacing.Medium, 0)).Height(118)
            .On(Surfaces.Raised).Named("Choice")
            .Add(new DropDown { Caption = caption, Items = items, Item = Item, ListStyle = Surfaces.Card with { Radius = CornerRadius.Small } });
        choice.Opened += () => App.Sounds.PlayOnce(Clips.ButtonPress);
        choice.Changed += _ => App.Sounds.PlayOnce(Clips.ButtonPress);
        return choice;

        Node Item(string text)
        {
            var row = Row(Line(text, Styles.Strong).Grow()).Pad((Spacing.Medium, 0)).Height(104).Named(text);
            return text == caption.Text ? row.On(Surfaces.OwnRow with { Shadow = default }) : row;
        }
    }

    /// <summary>A wheel picker. The text in the middle is selected.</summary>
    public static WheelPicker Wheel(params IReadOnlyList<string> items)
    {
        const float RowHeight = 96;
        var node = new Node("Wheel").Height(5 * RowHeight).On(Surfaces.Well);
        node.AddChild("Band").Fill((0, 2 * RowHeight)).On(Surfaces.Raised with { Shadow = default });
        var wheel = node.Add(new WheelPicker { Items = items, Style = Styles.Number, RowHeight = RowHeight });
        wheel.Changed += _ => App.Sounds.PlayOnce(Clips.Toggle);
        return wheel;
    }

    /// <summary>A progress bar that fills from the left.</summary>
    public static ProgressBar Progress(PanelStyle? surface = null, float height = 36)
    {
        // The bar begins left of the track, which clips its rounded end, so that small values look right too.
        var bar = new Node("Bar").On((surface ?? Surfaces.Gold).Rounded.Flat with { Shadow = default }).Fill(new(-height, 0, 0, 0));
        bar.AnchorMax = new(0, 1);
        var track = new Node("Progress").Height(height).On(Surfaces.Well.Rounded).Masked(height);
        bar.SetParent(track);
        return track.Add(new ProgressBar { ProgressBarImage = bar });
    }

    /// <summary>
    /// The header of a page, with its title and buttons. The menu's app bar covers it when the bar is brought to the front.
    /// </summary>
    public static Node PageHeader(params ReadOnlySpan<Node?> children) =>
        Row(children).Gap(Spacing.Medium).Pad((Spacing.Side, 0)).Height(Spacing.AppBar).Named("PageHeader");

    /// <summary>Layers that fill the screen and hide everything below.</summary>
    public static Node FullScreen(params ReadOnlySpan<Node?> layers) => Stack([Image(Pictures.Find("Brand/night")).Fill(), .. layers]).Fill().Covers();

    /// <summary>Content on a card, from top to bottom.</summary>
    public static Node Card(params ReadOnlySpan<Node?> children) =>
        Column(children).Gap(Spacing.Medium).Pad(Spacing.Large).On(Surfaces.Card).Named("Card");

    /// <summary>A modal card over the dimmed screen. A click outside the card counts as Escape while all text fields are empty.</summary>
    public static Node Popup(params ReadOnlySpan<Node?> children)
    {
        // A text button has its own margin.
        var bottom = children[^1] is { } last && last.Get<Button>() is not null && last.Get<Panel>() is null ? Spacing.Medium : Spacing.Huge;
        var card = Column(AddSpaceAboveButtons(children)).Gap(Spacing.Medium).Pad(new(Spacing.Large, Spacing.Huge, Spacing.Large, bottom)).FitHeight()
            .On(Surfaces.Card with { Radius = CornerRadius.Popup }).Covers().With(new PopIn()).With(new PopupSound { Sound = Clips.PopupOpen }).Named("Card");
        return Stack(card.Width(Screen.Size.X - 2 * Spacing.Side)).On(Palette.Dim).With(new PopupBackground(card)).Fill().Named("Popup");
    }

    static Node?[] AddSpaceAboveButtons(ReadOnlySpan<Node?> children)
    {
        Node?[] all = [.. children];
        var first = Array.FindIndex(all, child => child is { SkipsLayout: false } && child.Get<Button>() is not null);
        return first <= 0 ? all : [.. all[..first], Space(Spacing.Tiny), .. all[first..]];
    }

    /// <summary>A popup with a picture and a title above its messages and buttons.</summary>
    public static Node PicturePopup(string picture, string title, params ReadOnlySpan<Node?> content) => Popup([
        Illustration(picture).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        .. content]);

    /// <summary>A popup about an item that players can win or own.</summary>
    public static Node ItemPopup(string item, string title, params ReadOnlySpan<Node?> content) => Popup([
        Item(item, 300).AlignSelf(Align.Center),
        Term(title, Styles.Title.Centered()),
        .. content]);

    /// <summary>A popup in front of all other screens.</summary>
    public static Node Notice(string picture, string title, params ReadOnlySpan<Node?> content) =>
        PicturePopup(picture, title, content).OnLayer(ScreenLayer.Notice);

    /// <summary>Replaces the rows of a list with new views. Rows that can't be shown are skipped.</summary>
    public static void Refill<T>(Node list, IEnumerable<T> rows, Func<T, IHasNode> build)
    {
        foreach (var old in list.Children.ToList()) old.Destroy();
        foreach (var row in rows) Guard.Run(() => build(row).Node.SetParent(list));
    }

    /// <summary>The placeholder for an empty list.</summary>
    public static Node EmptyList(string title, IHasNode message) => Column(
        Illustration("empty-list").AlignSelf(Align.Center),
        Term(title, Styles.Heading.Centered()),
        message.Node).Gap(Spacing.Medium).Pad((Spacing.Side, 0)).Along(Align.Center).Named("Empty");

    public static Label Message(string term) => Term(term, Styles.Body.Centered().In(Palette.Soft));

    public static Node Spinner(float size = 96) =>
        Image(Pictures.Find("Brand/spinner")).Size(size, size).With(new Rotator { DegreesPerSecond = -300 });

    /// <summary>Pulses to draw attention to something that can be claimed, until the node's tweens are stopped.</summary>
    public static void Pulse(this Node node) => node.ScaleTo(1.08f, 0.6).Ease(Ease.InOutSine).BackAndForth().Unscaled();

    public static T OnLayer<T>(this T item, int layer) where T : IHasNode
    {
        item.Node.Layer = layer;
        return item;
    }

    static Button ColoredButton(string term, string? icon, PanelStyle surface, Color color, Node? tag = null)
    {
        var label = Fit(Term(term, Styles.Button.In(color).Centered()));
        var face = Row(icon is null ? null : Icon(icon, 52, color), label, tag)
            .Gap(Spacing.Small).Pad(new(Spacing.Large, Spacing.Small, Spacing.Large, Spacing.Small + 12)).Along(Align.Center)
            .Height(Spacing.Button).On(surface).Named(term);
        return MakeButton(face);
    }
}
