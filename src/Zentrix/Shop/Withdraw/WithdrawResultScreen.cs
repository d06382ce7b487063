using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Confirms a withdrawal.</summary>
sealed class WithdrawResultScreen : AppScreen
{
    /// <param name="isEarlier">Whether this repeats a request that got no response. The withdrawal was made only once.</param>
    public WithdrawResultScreen(decimal amount, bool isEarlier)
    {
        CloseButton = MainButton("Universal.Continue");
        PicturePopup("sent", "WithdrawResult.Title",
            Line(Amounts.Money(amount), Styles.Display.Centered().In(Palette.GoldLight)), Message(isEarlier ? "WithdrawResult.Earlier" : "WithdrawResult.Message"), CloseButton).Add(this);
    }

    protected override void OnStart() => App.Sounds.PlayOnce(Clips.Success);
}
