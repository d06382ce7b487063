using System.Numerics;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Velkor.Engine.World;

/// <summary>
/// Draws particles without a GPU. The drawing library can do that too, but takes several times as long for turned and
/// tinted pictures.
/// </summary>
sealed unsafe class ParticleLayer
{
    // A recording has no pixels, but claims to be larger than anything.
    const int LargestSide = 8192;

    // Places in the sheet count in parts of a pixel, in whole numbers.
    const int One = 1 << 16;

    static readonly SKPaint Paint = new();

    SKSizeI _size;
    uint[] _pixels = [];
    SKImage? _image;
    SKRectI _used;
    Matrix3x2 _toPixels;

    /// <summary>False where the canvas has a GPU or is a recording.</summary>
    public bool Begin(SKCanvas canvas)
    {
        if (canvas.Context is not null) return false;
        var bounds = canvas.DeviceClipBounds;
        if (bounds.Right > LargestSide || bounds.Bottom > LargestSide) return false;
        if (bounds.Right > _size.Width || bounds.Bottom > _size.Height) Grow(bounds.Right, bounds.Bottom);
        var m = canvas.TotalMatrix;
        _toPixels = new(m.ScaleX, m.SkewY, m.SkewX, m.ScaleY, m.TransX, m.TransY);
        _used = SKRectI.Empty;
        return true;
    }

    public void Draw(ParticleSheet sheet, SKRect[] cells, SKRotationScaleMatrix[] places, SKColor[] tints, int count, bool glow)
    {
        for (var i = 0; i < count; i++)
        {
            if (tints[i].Alpha == 0) continue;
            var place = places[i];
            Draw(sheet, cells[i], new Matrix3x2(place.SCos, place.SSin, -place.SSin, place.SCos, place.TX, place.TY) * _toPixels, tints[i], glow);
        }
    }

    /// <summary>Shows what was drawn, and makes the layer empty again.</summary>
    public void End(SKCanvas canvas)
    {
        if (_used.IsEmpty) return;
        canvas.ResetMatrix();
        SKRect area = _used;
        canvas.DrawImage(_image, area, area, SKSamplingOptions.Default, Paint);
        for (var y = _used.Top; y < _used.Bottom; y++)
            Array.Clear(_pixels, y * _size.Width + _used.Left, _used.Width);
    }

    void Draw(ParticleSheet sheet, SKRect cell, in Matrix3x2 place, SKColor tint, bool glow)
    {
        var area = SKRectI.Intersect(Around(cell, place), new(0, 0, _size.Width, _size.Height));
        if (area.IsEmpty || !Matrix3x2.Invert(place, out var toCell)) return;
        _used = _used.IsEmpty ? area : SKRectI.Union(_used, area);

        var color = Premultiply(tint);
        var (stepX, stepY) = ((int)(toCell.M11 * One), (int)(toCell.M12 * One));
        var (width, height) = ((uint)((cell.Width - 1) * One), (uint)((cell.Height - 1) * One));
        fixed (uint* pixels = _pixels, sheetPixels = sheet.Pixels)
        {
            var corner = sheetPixels + (int)cell.Top * sheet.Width + (int)cell.Left;
            for (var row = area.Top; row < area.Bottom; row++)
            {
                var start = (Vector2.Transform(new(area.Left + 0.5f, row + 0.5f), toCell) - new Vector2(0.5f)) * One;
                var (x, y) = ((int)start.X, (int)start.Y);
                var pixel = pixels + row * _size.Width + area.Left;
                for (var end = pixel + area.Width; pixel < end; pixel++, x += stepX, y += stepY)
                {
                    if ((uint)x >= width || (uint)y >= height) continue;
                    var source = corner + (y >> 16) * sheet.Width + (x >> 16);
                    var light = Mix(source, source + sheet.Width, (x >> 8) & 0xFF, (y >> 8) & 0xFF) * color >> 8;
                    var below = Vector128.WidenLower(Vector128.CreateScalar(*pixel).AsByte());
                    var result = glow ? Add(light, below) : Cover(light, below);
                    *pixel = Vector128.Narrow(result, result).AsUInt32().ToScalar();
                }
            }
        }
    }

    static SKRectI Around(SKRect cell, in Matrix3x2 place)
    {
        var (right, down) = (new Vector2(place.M11, place.M12) * cell.Width / 2, new Vector2(place.M21, place.M22) * cell.Height / 2);
        var (middle, reach) = (place.Translation + right + down, Vector2.Abs(right) + Vector2.Abs(down));
        return SKRectI.Ceiling(new(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y), outwards: true);
    }

    // All parts of a pixel are worked on at once, here even those of two neighbours.
    static Vector128<ushort> Mix(uint* upper, uint* lower, int right, int down)
    {
        var above = Vector128.WidenLower(Vector128.CreateScalar(*(ulong*)upper).AsByte());
        var below = Vector128.WidenLower(Vector128.CreateScalar(*(ulong*)lower).AsByte());
        var pair = (above * (ushort)(256 - down) + below * (ushort)down) >> 8;
        pair *= Vector128.Create((ushort)256, 256, 256, 256, 0, 0, 0, 0)
            + Vector128.Create((ushort)right) * Vector128.Create(0xFFFF, 0xFFFF, 0xFFFF, 0xFFFF, 1, 1, 1, 1);
        return (pair + Vector128.Shuffle(pair, Vector128.Create((ushort)4, 5, 6, 7, 0, 1, 2, 3))) >> 8;
    }

    static Vector128<ushort> Cover(Vector128<ushort> color, Vector128<ushort> below) =>
        color + (below * (Vector128.Create((ushort)256) - Vector128.Shuffle(color, Vector128.Create((ushort)3))) >> 8);

    // The sum hides of what lies below the layer only as much as it is bright: nearly the same as adding it there.
    static Vector128<ushort> Add(Vector128<ushort> color, Vector128<ushort> below)
    {
        var sum = Vector128.Min(color + below, Vector128.Create((ushort)255));
        var brightest = Vector128.Max(
            Vector128.Max(Vector128.Shuffle(sum, Vector128.Create((ushort)0)), Vector128.Shuffle(sum, Vector128.Create((ushort)1))),
            Vector128.Shuffle(sum, Vector128.Create((ushort)2)));
        return Vector128.ConditionalSelect(Vector128.Create((ushort)0, 0, 0, 0xFFFF, 0, 0, 0, 0), brightest, sum);
    }

    // From 1 to 256, so that a multiplication only needs a shift after it.
    static Vector128<ushort> Premultiply(SKColor color)
    {
        var alpha = color.Alpha + 1;
        var (red, green, blue) = ((color.Red + 1) * alpha >> 8, (color.Green + 1) * alpha >> 8, (color.Blue + 1) * alpha >> 8);
        var (first, third) = SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? (blue, red) : (red, blue);
        return Vector128.Create((ushort)first, (ushort)green, (ushort)third, (ushort)alpha, 0, 0, 0, 0);
    }

    void Grow(int width, int height)
    {
        _size = new(Math.Max(width, _size.Width), Math.Max(height, _size.Height));
        _pixels = GC.AllocateArray<uint>(_size.Width * _size.Height, pinned: true);
        _image?.Dispose();
        fixed (uint* pixels = _pixels)
            _image = SKImage.FromPixels(new SKImageInfo(_size.Width, _size.Height), (nint)pixels);
    }
}
