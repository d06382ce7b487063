/*
 * Checks where TextLayout breaks, cuts and shrinks text, what it finds at a position, and that it
 * draws. Tests build a layout with the Layout helper, set its limits and then read lines, sizes or
 * bounds, which follow from those limits. Widths are mostly taken from measuring another text in
 * the same style and not written as numbers, so the expected breaks don't depend on the exact
 * metrics of the font.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Text;

namespace Engine.Tests.Text;

public class TextLayoutTests
{
    // The box is as wide as the second text; "_" stands for a no-break space, "~" for a soft hyphen.
    [Theory]
    [InlineData("one two three", "one two", "one two|three")]
    [InlineData("one  two", "one", "one |two")]
    [InlineData("one\n\ntwo\n", "one two", "one||two|")]
    [InlineData("aaaaaaaa", "aaa", "aaa|aaa|aa")]
    [InlineData("um guarda-chuva", "um guarda-ch", "um guarda-|chuva")]
    [InlineData("a Match-3", "a Match-", "a|Match-3")]
    [InlineData("за 100 ₽", "за 100 ", "за|100 ₽")]
    [InlineData("por R$ 100", "por R$ 1", "por|R$ 100")]
    [InlineData("win <sprite=0> 100", "win <sprite=0> 1", "win|\uFFFC 100")]
    [InlineData("up to_you", "up to_y", "up|to_you")]
    [InlineData("раз два мир — да", "раз два мир", "раз два|мир — да")]
    [InlineData("ко~ман~да", "команд", "ко~ман~|да")]
    [InlineData("ко~ман~о", "коман", "ко~|ман~о")]
    public void Long_lines_break_at_the_right_places(string text, string widestLine, string expected)
    {
        var layout = Layout(text);
        // The box fits the second text exactly, so a line may get that wide but no wider.
        layout.MaxWidth = Layout(widestLine).Size.X;
        Assert.Equal(expected, string.Join('|', Lines(layout)));
    }

    [Fact]
    public void Balanced_text_leaves_no_single_word_on_a_line()
    {
        // The box has room for "one two three", which would leave "four" alone on the second line.
        var layout = Layout("one two three four");
        (layout.IsBalanced, layout.MaxWidth) = (true, Layout("one two three").Size.X);
        Assert.Equal(["one two", "three four"], Lines(layout));
    }

    /// <summary>
    /// The odd size and spacing give fractional widths, where a tiny rounding difference between
    /// measuring and breaking would push the last word onto a second line.
    /// </summary>
    [Theory]
    [InlineData("A box made to measure holds its text", 0)]
    [InlineData("Съешь ещё этих <b>мягких</b> булок", 0.13f)]
    public void A_text_stays_on_one_line_at_its_measured_width(string text, float spacing)
    {
        var layout = Layout(text, new TextStyle { Size = 33.3f, LetterSpacing = spacing });
        layout.MaxWidth = layout.Measure(float.PositiveInfinity).X;
        Assert.Single(layout.Lines);
    }

    /// <summary>
    /// The expected lines hold only the characters that are kept; the ellipsis isn't part of them
    /// but needs room, so "A long name" is cut to "A lo" although "A long" alone would fit.
    /// </summary>
    [Theory]
    [InlineData("A long name", true, 1, "A lo")]
    [InlineData("A long name", false, 1, "A lo")]
    [InlineData("A long name", true, 2, "A long|name")]
    [InlineData("A long name for all", true, 2, "A long|nam")]
    [InlineData("A\nB", true, 1, "A")]
    [InlineData("A long", true, 1, "A long")]
    public void Text_that_is_cut_ends_with_an_ellipsis(string text, bool isWrapping, int maxLines, string expected)
    {
        var layout = Layout(text);
        (layout.IsWrapping, layout.MaxLines, layout.MaxWidth) = (isWrapping, maxLines, Layout("A long").Size.X);
        Assert.Equal(expected, string.Join('|', Lines(layout)));
        // The size includes the ellipsis, which must stay inside the box, too.
        Assert.InRange(layout.Size.X, 1, layout.MaxWidth + 0.1f);
    }

    /// <summary>
    /// The normal size is 40. A range up to 39 demands that the text shrinks, and 20 to 20 that it
    /// stops at the smallest size.
    /// </summary>
    [Theory]
    [InlineData("Play", 300, 60, 40, 40)]
    [InlineData("Convidar um amigo", 200, 60, 20, 39)]
    [InlineData("Непереносимое", 200, 200, 20, 39)]
    [InlineData("Far too much for such a small box", 60, 30, 20, 20)]
    public void Text_shrinks_to_fit_its_box(string text, float width, float height, float smallest, float largest)
    {
        var layout = Layout(text);
        (layout.MaxWidth, layout.MaxHeight, layout.MinSize) = (width, height, 20);
        Assert.InRange(layout.FontSize, smallest, largest);
        // At the smallest size the text may still be too wide, so the width is only checked above
        // it.
        if (layout.FontSize > 20) Assert.InRange(layout.Size.X, 1, width);
    }

    [Fact]
    public void Links_and_characters_can_be_found_by_position()
    {
        var layout = Layout("Read the <link=Terms>terms of use</link>\nor <link=Help>ask</link> us");
        // Breaks the first link after "terms", so that its two lines have to lead to the same
        // target.
        layout.MaxWidth = Layout("Read the terms").Size.X;
        var text = layout.Text.Characters;
        // Aims at the second letter of the word, which is well inside the link.
        string? LinkAt(string word) => layout.LinkAt(Middle(layout.BoundsOf(text.IndexOf(word) + 1)));

        Assert.Equal([null, "Terms", "Terms", "Help", null], new[] { "Read", "terms", "use", "ask", "or" }.Select(LinkAt));
        Assert.Null(layout.LinkAt(new Vector2(-5, 5)));
        for (var i = 0; i <= text.Length; i++)
        {
            var bounds = layout.BoundsOf(i);
            // Whitespace is left out, but the position after the last character is included. The
            // point lies 0.1 inside the left edge, so it belongs to this character and not to the
            // one before.
            if (i == text.Length || !char.IsWhiteSpace(text[i]))
                Assert.Equal(i, layout.PositionAt(new Vector2(bounds.Left + 0.1f, bounds.MidY)));
        }
    }

    /// <summary>
    /// Includes half of a surrogate pair, control characters and stacked accents; drawing must
    /// neither throw nor leave the picture empty.
    /// </summary>
    [Theory]
    [InlineData("👩‍🚀 中文 שלום مرحبا")]
    [InlineData("\uD800 \0\t\u200D\uFE0F e\u0301\u0302\uFFFF")]
    public void Names_in_any_script_or_with_invalid_characters_are_drawn(string name)
    {
        var layout = new TextLayout { Text = RichText.Plain(name), MaxWidth = 80 };
        Assert.True(HasInk(canvas => layout.Draw(canvas)));
    }

    [Fact]
    public void Drawing_again_allocates_nothing()
    {
        // Sprite, colour, outline and shadow are all used, so that none of them can allocate
        // unnoticed.
        var layout = Layout("Win <sprite=0>100 <color=gold>today", new TextStyle { OutlineColor = Color.Black, ShadowColor = Color.Black });
        using var surface = SKSurface.Create(new SKImageInfo(400, 100));
        var canvas = surface.Canvas;
        // The first drawing may still create what later ones reuse, so only the second is
        // measured.
        layout.Draw(canvas);
        var before = GC.GetAllocatedBytesForCurrentThread();
        layout.Draw(canvas);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static TextLayout Layout(string markup, TextStyle? style = null) => new()
    {
        Text = RichText.Parse(markup.Replace('_', '\u00A0').Replace('~', '\u00AD')),
        Style = style ?? new TextStyle(),
        Sprites = new SpriteSet(new TextSprite(Square())),
    };

    static IEnumerable<string> Lines(TextLayout layout) => layout.Lines.Select(line =>
        layout.Text.Characters[line.Start..line.End].Replace('\u00A0', '_').Replace('\u00AD', '~'));

    static Vector2 Middle(SKRect bounds) => new(bounds.MidX, bounds.MidY);

    static SKPicture Square()
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new SKRect(0, 0, 10, 10)).DrawRect(0, 0, 10, 10, new SKPaint());
        return recorder.EndRecording();
    }

    /// <summary>
    /// A single pixel that isn't fully transparent is enough.
    /// </summary>
    static bool HasInk(Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(200, 400);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return bitmap.Pixels.Any(pixel => pixel.Alpha > 0);
    }
}
