using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Events;

/// <summary>A small card that opens a limited-time feature. It can have a badge.</summary>
sealed class EventIcon : Component
{
    public const float Height = 208;

    /// <summary>The minimum width, with which four icons fill the row.</summary>
    public const float Width = 234;

    const float PictureSize = 80;
    const float TitleHeight = 66;

    readonly Label _text = Line("", Styles.Small.Centered() with { Size = 28 });
    readonly Func<string> _describe;
    readonly Node _badge = Stack().Size(40, 40).On(Surfaces.Coral.Rounded.Flat).Over(Anchor.TopRight, 10, 10).Hidden();

    /// <param name="describe">Returns the text below the title. Called every second.</param>
    public EventIcon(Node picture, Label title, Func<string> describe, Action open, Label? prize = null)
    {
        _describe = describe;
        title.Style = Styles.Strong.Centered() with { Size = 28, LineHeight = 1.1f };
        (title.Wraps, title.MaxLines, title.MinSize) = (true, 2, 20);
        Button = MakeButton(Column(Row(picture.Size(PictureSize, PictureSize), prize).Gap(Spacing.Tiny).Along(Align.Center), title.Height(TitleHeight), _text, _badge)
            .Pad((Spacing.Tiny, 0)).Along(Align.Center).Size(Width, Height).On(Surfaces.Card with { Radius = CornerRadius.Small }));
        Button.Clicked += open;
        Button.Node.Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, Update));
        Update();
    }

    public Button Button { get; }

    public bool HasBadge
    {
        get => _badge.Active;
        set => _badge.Active = value;
    }

    /// <summary>Updates the text immediately.</summary>
    public void Update() => _text.SetTerm(_describe);
}
