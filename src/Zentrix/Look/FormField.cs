using Velkor.Engine.Drawing;
using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Look;

/// <summary>A dressed text field. Its hint and its error are terms and follow the language.</summary>
public sealed class FormField : Component
{
    static readonly PanelStyle Written = Framed(Palette.Violet);
    static readonly PanelStyle Wrong = Framed(Palette.Coral);

    public required string Hint { get; init; }

    public required TextField Input { get; init; }

    public required Panel Surface { get; init; }

    public required Label ErrorText { get; init; }

    public string Text
    {
        get => Input.Text;
        set => Input.Text = value;
    }

    /// <summary>The term that says what is wrong with the text; it goes when the text changes.</summary>
    public string? Error
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
        }
    }

    protected override void OnCreated()
    {
        Node.Own(new LocalizationChange(Show));
        Input.Changed += _ => Error = null;
        Input.FocusChanged += _ => Show();
        Show();
    }

    void Show()
    {
        Input.Placeholder = TextOf(Hint);
        ErrorText.Text = Error is null ? "" : TextOf(Error);
        ErrorText.Node.Parent!.Active = Error is not null;
        Surface.Style = Error is not null ? Wrong : Input.IsFocused ? Written : Surfaces.Well;
    }

    static string TextOf(string term) => LocalizationTool.GetTranslation(term) ?? term;

    static PanelStyle Framed(Color color) => Surfaces.Well with { BorderColor = color, BorderWidth = 4 };
}
