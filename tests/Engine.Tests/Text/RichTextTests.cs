/*
 * Checks how markup is split into styled spans. RichText.Parse or RichText.Plain produces the
 * spans, and Describe turns them into one line of text with a mark for each style, so that a whole
 * result can be compared at once.
 */
using Velkor.Engine.Text;

namespace Engine.Tests.Text;

public class RichTextTests
{
    /// <summary>
    /// Closing a tag brings back the outer style, even if tags overlap. Unknown or incomplete tags
    /// stay in the text, but a stray closing tag for bold disappears.
    /// </summary>
    [Theory]
    [InlineData("no tags", "no tags")]
    [InlineData("<sprite=1>5 <sprite index=0> x2", "[sprite 1]|5 |[sprite 0]| x2")]
    [InlineData("a<b>b</b>c", "a|[bold]b|c")]
    [InlineData("$5 <color=black>+ <color=#00ff00>7</color>8", "$5 |[0,0,0]+ |[0,1,0]7|[0,0,0]8")]
    [InlineData("<b><color=\"Red\">x</b>y</color>z", "[1,0,0][bold]x|[1,0,0]y|z")]
    [InlineData("#<size=60>4</size><size=50%>a</size><size=-10>b", "#|[size 60]4|[size 20]a|[size 30]b")]
    [InlineData("see <link=Terms>the <b>terms</b></link>.", "see |[link Terms]the |[bold][link Terms]terms|.")]
    [InlineData("</b>a < b <3 <i>c</i> <color=nope>d <sprite=x> <b", "a < b <3 <i>c</i> <color=nope>d <sprite=x> <b")]
    public void Markup_is_parsed_into_styled_spans(string markup, string expected) => Assert.Equal(expected, Describe(RichText.Parse(markup)));

    [Theory]
    [InlineData("<b>Bob</b>")]
    [InlineData("<sprite=0>")]
    public void Plain_text_is_never_parsed_as_markup(string name) => Assert.Equal(name, Describe(RichText.Plain(name)));

    static string Describe(RichText text) => string.Join('|', text.Spans.Select(span =>
    {
        if (span.Sprite is { } sprite) return $"[sprite {sprite}]";
        // With a base size of 40, "50%" gives 20 and "-10" gives 30.
        var size = 40 * span.SizeScale + span.SizeExtra;
        return (span.Color is { } color ? FormattableString.Invariant($"[{color.R},{color.G},{color.B}]") : "")
            + (span.IsBold ? "[bold]" : "")
            + (size != 40 ? $"[size {size}]" : "")
            + (span.Link is { } link ? $"[link {link}]" : "")
            + text.Characters[span.Start..span.End];
    }));
}
