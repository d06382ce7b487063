namespace Velkor.Engine.Text;

/// <summary>What a text says, and which of its parts look different from the rest.</summary>
public sealed class RichText
{
    /// <summary>Stands in the characters where a picture is.</summary>
    public const char SpriteMark = '\uFFFC';

    public static readonly RichText Empty = Plain("");

    internal RichText(string characters, IReadOnlyList<TextSpan> spans)
    {
        Characters = characters;
        Spans = spans;
    }

    /// <summary>The text without its tags; every position in a text counts in these.</summary>
    public string Characters { get; }

    /// <summary>Follow each other without a gap.</summary>
    public IReadOnlyList<TextSpan> Spans { get; }

    /// <summary>Takes every character as it is: for names, and whatever else people wrote themselves.</summary>
    public static RichText Plain(string text) => new(text, [new TextSpan { End = text.Length }]);

    /// <summary>
    /// Reads the tags sprite, color, size, b and link. What is no tag stays text; a tag left open holds to the end.
    /// </summary>
    public static RichText Parse(string markup) =>
        markup.Contains('<') ? new MarkupReader().Read(markup) : Plain(markup);
}
