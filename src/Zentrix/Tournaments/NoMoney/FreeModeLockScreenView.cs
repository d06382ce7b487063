namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>As many free games are still running as are allowed at once.</summary>
public sealed class FreeModeLockScreenView : BaseViewBehaviour
{
    public required Button CloseButton { get; init; }

    public void SetCtx(ObservableCommand close) => CloseButton.Bind(close);
}
