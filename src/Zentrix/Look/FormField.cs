using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>A styled text field. Its placeholder and its error message are localized.</summary>
public sealed class FormField : Component
{
    // Debounces the validation: no error message while the player is still typing.
    const double ValidationDelaySeconds = 0.8;

    static readonly PanelStyle Focused = Framed(Palette.Violet);
    static readonly PanelStyle Invalid = Framed(Palette.Coral);

    IDisposable? _pendingValidation;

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
    /// Validates the text while the player types. Returns the term of the error message, null if the text is valid, or "" if the error is
    /// obvious without a message.
    /// </summary>
    public Func<string, string?>? Rule { get; set; }

    /// <summary>True when the text is valid and not blank.</summary>
    public bool IsValid => !string.IsNullOrWhiteSpace(Text) && Rule?.Invoke(Text) is null;

    /// <summary>The term of the error message; updated when the text changes.</summary>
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

    /// <summary>Validates the text. A visible error is updated at once; a new one appears only after a pause in typing.</summary>
    public void Validate()
    {
        _pendingValidation?.Dispose();
        var error = Rule?.Invoke(Text);
        if (error is null || Error is not null) Error = error;
        else _pendingValidation = App.Clock.Unscaled.After(ValidationDelaySeconds, () => Error = Rule?.Invoke(Text));
    }

    protected override void OnCreated()
    {
        Node.Own(Translations.LanguageChanged.Subscribe(Show));
        Input.Changed += _ => Validate();
        Input.FocusChanged += isFocused =>
        {
            if (!isFocused && Text != "") Error ??= Rule?.Invoke(Text);
            Show();
        };
        Show();
    }

    protected override void OnDestroyed() => _pendingValidation?.Dispose();

    void Show()
    {
        Input.Placeholder = Translate(Hint);
        var hasMessage = !string.IsNullOrEmpty(Error);
        ErrorText.Text = hasMessage ? Translate(Error!) : "";
        ErrorText.Node.Parent!.Active = hasMessage;
        Surface.Style = Error is not null ? Invalid : Input.IsFocused ? Focused : Surfaces.Well;
    }

    static PanelStyle Framed(Color color) => Surfaces.Well with { BorderColor = color, BorderWidth = 4 };
}
