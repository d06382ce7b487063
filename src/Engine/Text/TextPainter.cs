using System.Runtime.InteropServices;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>Draws placed glyphs, and caches them as text blobs.</summary>
sealed class TextPainter(ShapedText text, PlacedText placed) : IDisposable
{
    // Relative to the font size.
    const float ShadowBlur = 0.04f;

    /// <summary>What one call draws: all glyphs of one color, or a sprite.</summary>
    readonly record struct Piece(SKTextBlob? Blob, TextSprite? Sprite, SKRect Bounds, Color? Color);

    static readonly SKPaint FillPaint = new() { IsAntialias = true };
    static readonly SKPaint OutlinePaint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    static readonly SKPaint ShadowPaint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    static readonly SKPaint SpritePaint = new();
    static readonly SKTextBlobBuilder BlobBuilder = new();
    static readonly List<ushort> GlyphIds = [];
    static readonly List<SKPoint> GlyphPositions = [];

    readonly List<Piece> _pieces = [];
    SKMaskFilter? _blur;
    float _blurRadius;
    SKColorFilter? _tint;
    Color _tintColor;

    public void Draw(SKCanvas canvas, SKPoint at, TextStyle style, float scale)
    {
        if (_pieces.Count == 0) Prepare(scale);
        DrawLayers(canvas, at, style, style.Size * scale);
    }

    /// <summary>Clears the cache. Call this when the glyphs have changed.</summary>
    public void ClearCache()
    {
        foreach (var piece in _pieces) piece.Blob?.Dispose();
        _pieces.Clear();
    }

    public void Dispose()
    {
        ClearCache();
        _blur?.Dispose();
        _tint?.Dispose();
    }

    void DrawLayers(SKCanvas canvas, SKPoint at, TextStyle style, float size)
    {
        var outline = style.HasOutline ? style.OutlineWidth * size * 2 : 0;
        if (style.HasShadow)
        {
            ShadowPaint.MaskFilter = Blur(ShadowBlur * size);
            ShadowPaint.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            ShadowPaint.StrokeWidth = outline;
            var offset = style.ShadowOffset * size;
            DrawLayer(canvas, at + new SKSize(offset.X, offset.Y), style, ShadowPaint, style.ShadowColor);
        }
        if (style.HasOutline)
        {
            OutlinePaint.StrokeWidth = outline;
            DrawLayer(canvas, at, style, OutlinePaint, style.OutlineColor);
        }
        DrawLayer(canvas, at, style, FillPaint, null);
    }

    void DrawLayer(SKCanvas canvas, SKPoint at, TextStyle style, SKPaint paint, Color? layerColor)
    {
        foreach (var piece in _pieces)
        {
            var color = ColorOf(piece, style);
            if (color.A <= 0) continue;
            paint.Color = layerColor is { } own ? own.WithAlpha(own.A * color.A) : color;
            if (piece.Blob is { } blob) canvas.DrawText(blob, at.X, at.Y, paint);
            else if (layerColor is null) DrawSprite(canvas, piece, at, color);
        }
    }

    void DrawSprite(SKCanvas canvas, Piece piece, SKPoint at, Color color)
    {
        var picture = piece.Sprite!.Picture;
        var scale = piece.Bounds.Height / picture.CullRect.Height;
        var left = at.X + piece.Bounds.Left - picture.CullRect.Left * scale;
        var top = at.Y + piece.Bounds.Top - picture.CullRect.Top * scale;
        var matrix = SKMatrix.CreateScaleTranslation(scale, scale, left, top);
        SpritePaint.Color = Color.White.WithAlpha(color.A);
        SpritePaint.ColorFilter = piece.Sprite.IsTinted ? Tint(color) : null;
        canvas.DrawPicture(picture, matrix, piece.Sprite.IsTinted || color.A < 1 ? SpritePaint : null);
    }

    static Color ColorOf(Piece piece, TextStyle style) =>
        piece.Color is { } own ? own.WithAlpha(own.A * style.Color.A) : style.Color;

    SKMaskFilter? Blur(float radius)
    {
        if (radius == _blurRadius) return _blur;
        _blur?.Dispose();
        _blurRadius = radius;
        return _blur = radius > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius) : null;
    }

    SKColorFilter Tint(Color color)
    {
        if (_tint is not null && _tintColor == color) return _tint;
        _tint?.Dispose();
        _tintColor = color;
        return _tint = SKColorFilter.CreateBlendMode(color.WithAlpha(1), SKBlendMode.SrcIn);
    }

    /// <summary>Combines all glyphs of the same color in one piece.</summary>
    void Prepare(float scale)
    {
        var glyphs = CollectionsMarshal.AsSpan(placed.Glyphs);
        for (var i = 0; i < glyphs.Length; i++)
        {
            var color = text.Runs[glyphs[i].Run].Span.Color;
            if (!glyphs[i].IsVisible) continue;
            if (IsSprite(glyphs[i])) _pieces.Add(SpritePiece(glyphs[i], scale));
            else if (!HasPieceOf(color)) _pieces.Add(new Piece(CreateBlob(glyphs[i..], color, scale), null, default, color));
        }
    }

    bool HasPieceOf(Color? color)
    {
        foreach (var piece in _pieces)
            if (piece.Blob is not null && piece.Color == color) return true;
        return false;
    }

    // The ellipsis after a sprite belongs to the sprite's run, but is a glyph.
    bool IsSprite(PlacedGlyph glyph) => glyph.End > glyph.Start && text.Runs[glyph.Run].Sprite is not null;

    Piece SpritePiece(PlacedGlyph glyph, float scale)
    {
        var run = text.Runs[glyph.Run];
        var size = run.Size * scale;
        var height = TextSprite.Height * size;
        var left = glyph.Bounds.Left;
        var top = glyph.Origin.Y - (Fonts.CapHeight * size + height) / 2;
        var bounds = SKRect.Create(left, top, height * run.Sprite!.Aspect, height);
        return new Piece(null, run.Sprite, bounds, run.Span.Color);
    }

    SKTextBlob? CreateBlob(ReadOnlySpan<PlacedGlyph> glyphs, Color? color, float scale)
    {
        FontFace? face = null;
        var size = 0f;
        foreach (var glyph in glyphs)
        {
            var run = text.Runs[glyph.Run];
            if (!glyph.IsVisible || IsSprite(glyph) || run.Span.Color != color) continue;
            if (glyph.Face != face || run.Size != size)
            {
                EndRun(face, size * scale);
                (face, size) = (glyph.Face, run.Size);
            }
            GlyphIds.Add(glyph.Id);
            GlyphPositions.Add(glyph.Origin);
        }
        EndRun(face, size * scale);
        return BlobBuilder.Build();
    }

    static void EndRun(FontFace? face, float size)
    {
        if (face is null) return;
        BlobBuilder.AddPositionedRun(CollectionsMarshal.AsSpan(GlyphIds), face.AtSize(size), CollectionsMarshal.AsSpan(GlyphPositions));
        GlyphIds.Clear();
        GlyphPositions.Clear();
    }
}
