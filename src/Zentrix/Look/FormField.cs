using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>A dressed text field. Its hint and its error are terms and follow the language.</summary>
public sealed class FormField : Component
{
    // Nobody wants to hear at the first letter that it isn't an address.
    const double Hesitation = 0.8;

    static readonly PanelStyle Written = Framed(Palette.Violet);
    static readonly PanelStyle Wrong = Framed(Palette.Coral);

    IDisposable? _hesitating;

    public required string Hint { get; init; }

    public required TextField Input { get; init; }

    public required Panel Surface { get; init; }

    public required Label ErrorText { get; init; }

    public string Text
    {
        get => Input.Text;
        set => Input.Text = value;
    }

    /// <summary>
    /// Finds the term that says what is wrong with a text, if anything. The player learns it while writing. It is empty where
    /// that can be seen already.
    /// </summary>
    public Func<string, string?>? Rule { get; set; }

    /// <summary>There is a text, and nothing is wrong with it.</summary>
    public bool IsRight => !string.IsNullOrWhiteSpace(Text) && Rule?.Invoke(Text) is null;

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

    /// <summary>Tells whether the text is right by now: at once if it wasn't before, and of a new fault when the player hesitates.</summary>
    public void Check()
    {
        _hesitating?.Dispose();
        var error = Rule?.Invoke(Text);
        if (error is null || Error is not null) Error = error;
        else _hesitating = App.Clock.Unscaled.After(Hesitation, () => Error = Rule?.Invoke(Text));
    }

    protected override void OnCreated()
    {
        Node.Own(Translations.LanguageChanged.Subscribe(Show));
        Input.Changed += _ => Check();
        Input.FocusChanged += isFocused =>
        {
            if (!isFocused && Text != "") Error ??= Rule?.Invoke(Text);
            Show();
        };
        Show();
    }

    protected override void OnDestroyed() => _hesitating?.Dispose();

    void Show()
    {
        Input.Placeholder = Translate(Hint);
        var hasWords = !string.IsNullOrEmpty(Error);
        ErrorText.Text = hasWords ? Translate(Error!) : "";
        ErrorText.Node.Parent!.Active = hasWords;
        Surface.Style = Error is not null ? Wrong : Input.IsFocused ? Written : Surfaces.Well;
    }

    static PanelStyle Framed(Color color) => Surfaces.Well with { BorderColor = color, BorderWidth = 4 };
}
