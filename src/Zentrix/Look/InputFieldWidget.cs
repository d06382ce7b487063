using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Look;

/// <summary>A text field that knows whether what stands in it will do; this one takes anything but nothing.</summary>
public class InputFieldWidget : BaseViewBehaviour
{
    public required TextField InputField { get; init; }

    /// <summary>First the look of a text that won't do, then of one that will.</summary>
    public StatesSwitcher? ValidationStates { get; init; }

    /// <summary>False until something was written.</summary>
    public bool IsValid { get; private set; }

    public string Text => InputField.Text;

    /// <summary>Keeps the old text when there is no new one.</summary>
    public void SetText(string? text)
    {
        if (!string.IsNullOrEmpty(text)) InputField.Text = text;
    }

    protected override void OnCreated()
    {
        InputField.Changed += text =>
        {
            IsValid = ValidateInput(text);
            ShowWhetherValid();
        };
        InputField.FocusChanged += isFocused =>
        {
            if (isFocused) return;
            ShowWhetherValid();
            OnFinishedEditing();
        };
    }

    protected virtual bool ValidateInput(string text) => text.Length > 0;

    protected virtual void OnFinishedEditing() { }

    void ShowWhetherValid() => ValidationStates?.SwitchTo(IsValid ? 1 : 0);
}
