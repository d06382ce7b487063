using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The payout was made.</summary>
sealed class WithdrawResultScreen : AppScreen
{
    /// <param name="isEarlier">It was asked for before, when no answer came, and asking again has brought no second one.</param>
    public WithdrawResultScreen(decimal amount, bool isEarlier)
    {
        CloseButton = MainButton("Universal.Continue");
        PicturePopup("sent", "WithdrawResult.Title",
            Line(Amounts.Money(amount), Styles.Display.Centered().In(Palette.GoldLight)), Message(isEarlier ? "WithdrawResult.Earlier" : "WithdrawResult.Message"), CloseButton).Add(this);
    }

    protected override void OnStart() => App.Sounds.PlayOnce(Clips.Success);
}
