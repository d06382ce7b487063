using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Engine.Tests.Art;

public sealed class PictureTests
{
    [Fact]
    public void A_picture_is_drawn_at_the_requested_size_and_tint()
    {
        var picture = Picture.Draw(8, 4, canvas => canvas.Clear(SKColors.Red));
        Assert.Equal(new Vector2(8, 4), picture.Size);

        var drawn = picture.At(20, 10, new Color(0.5f, 1, 1));
        Assert.Equal((20, 10), (drawn.Width, drawn.Height));
        Assert.Equal(new SKColor(128, 0, 0), drawn.PeekPixels().GetPixelColor(10, 5));
        for (var shade = 0; shade < 50; shade++) picture.At(20, 10, new Color(shade / 50f, 0, 0));
        Assert.Same(drawn, picture.At(20, 10, new Color(0.5f, 1, 1)));
        Assert.Equal(new(1, 1), picture.At(0, 0).Info.Size);
    }

    [Fact]
    public void A_picture_with_transparent_edges_is_drawn_at_the_right_position()
    {
        using var game = new Headless();
        using var paint = new SKPaint { Color = SKColors.Red };
        var picture = Picture.Draw(100, 50, canvas => canvas.DrawRect(60, 10, 20, 10, paint));
        new Node { Parent = App.Scenes.Active.Root }.Add(new Image { Picture = picture }).Size(1000, 1000).At(Anchor.TopLeft);
        game.Frame();
        using var drawn = game.Draw(0.1f);
        var red = Enumerable.Range(0, 100 * 100).Where(i => drawn.GetPixel(i % 100, i / 100) == SKColors.Red).ToList();
        Assert.Equal((200, 60 + 35 * 100, 79 + 44 * 100), (red.Count, red[0], red[^1]));
    }

    /// <summary>The row crosses the quiet zone, which is four modules wide, and then a finder pattern.</summary>
    [Fact]
    public void A_text_is_encoded_as_a_QR_code()
    {
        var code = Picture.QrCode("https://zentrix.game");
        var (width, height) = ((int)code.Size.X, (int)code.Size.Y);
        using var pixels = code.At(width, height).PeekPixels();
        var row = string.Concat(Enumerable.Range(0, 12).Select(x => pixels.GetPixelColor(x, 7) == SKColors.Black ? '#' : '.'));
        Assert.Equal("....#.###.#.", row);
        Assert.Equal(width, height);
    }

    [Fact]
    public void A_missing_resource_throws_a_FileNotFoundException() =>
        Assert.Throws<FileNotFoundException>(() => Picture.FromResource(typeof(PictureTests).Assembly, "Art/nothing.svg"));
}
