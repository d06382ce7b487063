using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Text;

namespace Velkor.Engine.Widgets;

public sealed class Label : Graphic, IMeasurable
{
    readonly TextLayout _layout = new() { IsBalanced = true };
    TextStyle _style = new();
    string? _source = "";
    PointerArea? _linkArea;
    Action<string>? _linkClicked;

    /// <summary>Raised with the id of a link in the text.</summary>
    public event Action<string> LinkClicked
    {
        add
        {
            _linkClicked += value;
            if (_linkArea is null) DetectLinkClicks();
        }
        remove => _linkClicked -= value;
    }

    /// <summary>The inline pictures that all labels can use.</summary>
    public static SpriteSet? CommonSprites { get; set; }

    /// <summary>The text with its markup tags. For names and other text written by players, use <see cref="SetPlain"/>.</summary>
    public string Text
    {
        get => _source ?? "";
        set
        {
            if (_source == value) return;
            _source = value;
            Show(RichText.Parse(value));
        }
    }

    /// <summary>The text without its tags.</summary>
    public string Characters => _layout.Text.Characters;

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            ContentChanged();
        }
    }

    public bool Wraps
    {
        get => _layout.IsWrapping;
        set
        {
            _layout.IsWrapping = value;
            ContentChanged();
        }
    }

    /// <summary>The maximum number of lines; a longer text ends with an ellipsis. 0 means no limit.</summary>
    public int MaxLines
    {
        get => _layout.MaxLines;
        set
        {
            _layout.MaxLines = value;
            ContentChanged();
        }
    }

    /// <summary>The smallest font size to which a text shrinks to fit into the node; 0 disables shrinking.</summary>
    public float MinSize
    {
        get => _layout.MinSize;
        set
        {
            _layout.MinSize = value;
            ContentChanged();
        }
    }

    /// <summary>Shows a text without interpreting markup tags.</summary>
    public void SetPlain(string text)
    {
        _source = null;
        Show(RichText.Plain(text));
    }

    public Vector2 Measure(float width)
    {
        Prepare();
        return _layout.Measure(width);
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        PrepareFor(size);
        _layout.Draw(canvas);
    }

    protected override void OnDestroyed() => _layout.Dispose();

    void Show(RichText text)
    {
        _layout.Text = text;
        ContentChanged();
    }

    void ContentChanged()
    {
        if (!IsAlive) return;
        Redraw();
        Node.InvalidateLayout();
    }

    void Prepare()
    {
        _layout.Sprites ??= CommonSprites;
        _layout.Style = Color == Color.White ? _style : _style with { Color = _style.Color * Color };
    }

    void PrepareFor(Vector2 size)
    {
        Prepare();
        (_layout.MaxWidth, _layout.MaxHeight) = (size.X, size.Y);
    }

    void DetectLinkClicks()
    {
        _linkArea = new PointerArea();
        _linkArea.Clicked += e =>
        {
            PrepareFor(Node.Size);
            var point = Node.ScreenToLocal(e.Position) - new Vector2(Node.Rect.Left, Node.Rect.Top);
            if (_layout.LinkAt(point with { Y = -point.Y }) is { } link) _linkClicked?.Invoke(link);
        };
        Node.Add(_linkArea);
    }
}
