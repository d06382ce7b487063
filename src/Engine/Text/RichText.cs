namespace Velkor.Engine.Text;

/// <summary>The characters of a text, and the formatting of its parts.</summary>
public sealed class RichText
{
    /// <summary>The placeholder for an inline picture.</summary>
    public const char SpriteMark = '\uFFFC';

    public static readonly RichText Empty = Plain("");

    internal RichText(string characters, IReadOnlyList<TextSpan> spans)
    {
        Characters = characters;
        Spans = spans;
    }

    /// <summary>The text without its tags. All text positions refer to it.</summary>
    public string Characters { get; }

    /// <summary>In order, and without gaps.</summary>
    public IReadOnlyList<TextSpan> Spans { get; }

    /// <summary>Creates a text without markup, for names and other text written by players.</summary>
    public static RichText Plain(string text) => new(text, [new TextSpan { End = text.Length }]);

    /// <summary>
    /// Parses the tags sprite, color, size, b and link. Unknown tags remain as text, and an unclosed tag applies up to the end.
    /// </summary>
    public static RichText Parse(string markup) =>
        markup.Contains('<') ? new MarkupParser().Parse(markup) : Plain(markup);
}
