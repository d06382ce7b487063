namespace Velkor.Zentrix.Look.Popups;

/// <summary>Asks something that can be declined.</summary>
public sealed class TwoButtonsPopupView : BaseViewBehaviour
{
    public required Button OkButton { get; init; }
    public required Button CloseButton { get; init; }

    public void SetCtx(ObservableCommand buttonOkClickCommand, ObservableCommand buttonCloseClickCommand)
    {
        OkButton.Bind(buttonOkClickCommand);
        CloseButton.Bind(buttonCloseClickCommand);
    }
}
