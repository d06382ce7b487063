using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Extras.Ui;

/// <summary>Several labels with the same text, such as a text and its outline.</summary>
public sealed class MultipleRichText : Component
{
    public required IReadOnlyList<Label> Texts { get; init; }

    public string Text
    {
        get;
        set
        {
            field = value;
            foreach (var label in Texts) label.Text = value;
        }
    } = "";

    public float Size
    {
        get;
        set
        {
            field = value;
            foreach (var label in Texts) label.Style = label.Style with { Size = value };
        }
    }
}
