namespace Velkor.Zentrix.Look.Popups;

/// <summary>Tells something that has one answer.</summary>
public sealed class OneButtonPopupView : BaseViewBehaviour
{
    public required Button Button { get; init; }

    public void SetCtx(ObservableCommand buttonClickCommand) => Button.Bind(buttonClickCommand);
}
