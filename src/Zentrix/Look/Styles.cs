using Velkor.Engine.Drawing;
using Velkor.Engine.Text;

namespace Velkor.Zentrix.Look;

/// <summary>The text styles. Styles for changing numbers use tabular digits, so that the numbers don't jitter.</summary>
public static class Styles
{
    /// <summary>For a single large word or number, such as a score or a place.</summary>
    public static readonly TextStyle Display = new() { Size = 128, Weight = FontWeight.Bold, LetterSpacing = -0.02f, LineHeight = 1.05f, HasTabularDigits = true };

    public static readonly TextStyle Title = new() { Size = 68, Weight = FontWeight.Bold, LetterSpacing = -0.015f, LineHeight = 1.12f };

    public static readonly TextStyle Heading = new() { Size = 50, Weight = FontWeight.Bold, LetterSpacing = -0.01f, LineHeight = 1.15f };

    public static readonly TextStyle Number = new() { Size = 50, Weight = FontWeight.Bold, HasTabularDigits = true, LineHeight = 1.1f };

    public static readonly TextStyle Button = new() { Size = 48, Weight = FontWeight.Bold, LineHeight = 1.1f };

    public static readonly TextStyle Body = new() { Size = 40, Weight = FontWeight.Medium, LineHeight = 1.35f };

    public static readonly TextStyle Strong = new() { Size = 40, Weight = FontWeight.Bold, LineHeight = 1.25f };

    public static readonly TextStyle Small = new() { Size = 32, Weight = FontWeight.SemiBold, LineHeight = 1.25f, Color = Palette.Soft };

    public static TextStyle Centered(this TextStyle style) => style with { Horizontal = HorizontalAlignment.Center, Vertical = VerticalAlignment.Middle };

    public static TextStyle In(this TextStyle style, Color color) => style with { Color = color };
}
