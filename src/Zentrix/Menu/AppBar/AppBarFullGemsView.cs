namespace Velkor.Zentrix.Menu.AppBar;

/// <summary>The exact number of gems; it goes with the next press, wherever that is.</summary>
public sealed class AppBarFullGemsView : BaseViewBehaviour
{
    public required Label CurrencyText { get; init; }

    public void SetCtx(ReadOnlyObservableValue<uint> gemsBalance) =>
        Node.Own(gemsBalance.Subscribe(gems => CurrencyText.Text = $"{gems:N0}"));

    protected override void OnUpdate()
    {
        if (App.Pointer.WasReleased) Node.Active = false;
    }
}
