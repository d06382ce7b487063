using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>Lays out a text in a box, draws it, and finds the positions of its characters.</summary>
public sealed class TextLayout : IDisposable
{
    static readonly List<GlyphLine> TrialLines = [];

    readonly ShapedText _shaped = new();
    readonly List<GlyphLine> _wrapped = [];
    readonly PlacedText _placed;
    readonly TextPainter _painter;
    bool _isShaped;
    bool _isPlaced;
    Vector2 _size;
    float _scale = 1;

    public TextLayout()
    {
        _placed = new PlacedText(_shaped);
        _painter = new TextPainter(_shaped, _placed);
    }

    public RichText Text { get; set => Change(ref field, value, mustShape: true); } = RichText.Empty;

    public SpriteSet? Sprites { get; set => Change(ref field, value, mustShape: true); }

    public TextStyle Style
    {
        get;
        set
        {
            var recolored = field with { Color = value.Color, OutlineColor = value.OutlineColor, ShadowColor = value.ShadowColor };
            if (value == recolored) field = value;
            else Change(ref field, value, mustShape: true);
        }
    } = new();

    /// <summary>The size of the box in which the text is wrapped, aligned and fitted; unlimited by default.</summary>
    public float MaxWidth { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public float MaxHeight { get; set => Change(ref field, value); } = float.PositiveInfinity;

    public bool IsWrapping { get; set => Change(ref field, value); } = true;

    /// <summary>Balances the lines to about the same length, instead of a full line above a single word.</summary>
    public bool IsBalanced { get; set => Change(ref field, value); }

    /// <summary>The maximum number of lines; a longer text ends with an ellipsis. 0 means no limit.</summary>
    public int MaxLines { get; set => Change(ref field, value); }

    /// <summary>The smallest font size to which a text shrinks to fit into its box; 0 disables shrinking.</summary>
    public float MinSize { get; set => Change(ref field, value); }

    /// <summary>The size of the text itself, not of its box.</summary>
    public Vector2 Size { get { Place(); return _size; } }

    /// <summary>The font size, after fitting.</summary>
    public float FontSize { get { Place(); return Style.Size * _scale; } }

    public IReadOnlyList<TextLine> Lines { get { Place(); return _placed.Lines; } }

    /// <summary>The size that the text would have at its full font size, wrapped at another width.</summary>
    public Vector2 Measure(float maxWidth)
    {
        Wrap(TrialLines, 1, maxWidth);
        return SizeOf(TrialLines, 1);
    }

    public void Draw(SKCanvas canvas, float x = 0, float y = 0)
    {
        Place();
        _painter.Draw(canvas, new SKPoint(x, y), Style, _scale);
    }

    /// <summary>The bounds of a character. After the last one, an empty rectangle where the next would begin.</summary>
    public SKRect BoundsOf(int character)
    {
        Place();
        foreach (var glyph in _placed.Glyphs)
            if (character >= glyph.Start && character < glyph.End) return glyph.Bounds;

        var line = _placed.Lines[^1];
        var end = _placed.Glyphs.FindLast(glyph => glyph.Start >= line.Start) is { Face: not null } last
            ? last.Bounds.Right
            : line.Bounds.Left;
        return line.Bounds with { Left = end, Right = end };
    }

    /// <summary>The position between two characters that is nearest to a point.</summary>
    public int PositionAt(Vector2 point)
    {
        Place();
        var index = _placed.Lines.FindIndex(line => point.Y < line.Bounds.Bottom);
        var line = _placed.Lines[index < 0 ? ^1 : index];
        foreach (var glyph in _placed.Glyphs)
            if (glyph.Start >= line.Start && glyph.Start < line.End && point.X < glyph.Bounds.MidX) return glyph.Start;
        return line.End;
    }

    /// <summary>The id of the link under a point.</summary>
    public string? LinkAt(Vector2 point)
    {
        Place();
        foreach (var glyph in _placed.Glyphs)
            if (glyph.Bounds.Contains(point.X, point.Y) && _shaped.Runs[glyph.Run].Span.Link is { } link) return link;
        return null;
    }

    public void Dispose() => _painter.Dispose();

    void Change<T>(ref T field, T value, bool mustShape = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _isShaped &= !mustShape;
        _isPlaced = false;
    }

    void Wrap(List<GlyphLine> lines, float scale, float maxWidth)
    {
        if (!_isShaped) _shaped.Shape(Text, Style, Sprites);
        _isShaped = true;
        new LineWrapper(_shaped, Style, maxWidth / scale, IsWrapping, MaxLines).Fill(lines);
    }

    Vector2 SizeOf(List<GlyphLine> lines, float scale)
    {
        var size = Vector2.Zero;
        foreach (var line in lines)
            size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Size * Style.LineHeight);
        return size * scale;
    }

    /// <summary>Finds the largest font size that fits, in whole steps.</summary>
    float FindScale()
    {
        if (MinSize <= 0 || MinSize >= Style.Size) return 1;
        for (var size = Style.Size; size > MinSize; size = MathF.Ceiling(size) - 1)
            if (Fits(size / Style.Size)) return size / Style.Size;
        return MinSize / Style.Size;
    }

    bool Fits(float scale)
    {
        Wrap(TrialLines, scale, MaxWidth);
        foreach (var line in TrialLines)
            if (line.Ending is LineEnd.InsideWord or LineEnd.Ellipsis) return false;

        // The extra line spacing above the first line and below the last one may extend beyond the box.
        var extraSpacing = Math.Max(0, Style.LineHeight - 1) * Style.Size * scale;
        var size = SizeOf(TrialLines, scale);
        return size.X <= MaxWidth + LineWrapper.Tolerance && size.Y - extraSpacing <= MaxHeight + LineWrapper.Tolerance;
    }

    void Place()
    {
        if (_isPlaced) return;
        _scale = FindScale();
        Wrap(_wrapped, _scale, MaxWidth);
        if (IsBalanced && _wrapped.Count > 1 && float.IsFinite(MaxWidth)) Balance();
        _size = SizeOf(_wrapped, _scale);
        var box = new Vector2(float.IsFinite(MaxWidth) ? MaxWidth : _size.X, float.IsFinite(MaxHeight) ? MaxHeight : _size.Y);
        _placed.Fill(_wrapped, _size, box, Style, _scale);
        _painter.ClearCache();
        _isPlaced = true;
    }

    // A binary search for the smallest width that needs no additional line.
    void Balance()
    {
        var (narrow, wide) = (MaxWidth / 2, MaxWidth);
        for (var i = 0; i < 6; i++)
        {
            var middle = (narrow + wide) / 2;
            Wrap(TrialLines, _scale, middle);
            var fits = TrialLines.Count == _wrapped.Count && !TrialLines.Exists(line => line.Ending is LineEnd.InsideWord or LineEnd.Ellipsis);
            if (fits) wide = middle;
            else narrow = middle;
        }

        if (wide < MaxWidth) Wrap(_wrapped, _scale, wide);
    }
}
