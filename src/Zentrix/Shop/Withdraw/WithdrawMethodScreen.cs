/*
 * Shows one button per offered method in a popup and closes with the method whose button is
 * pressed.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the withdrawal method.</summary>
sealed class WithdrawMethodScreen : AppScreen<WithdrawMethod?>
{
    public WithdrawMethodScreen(IEnumerable<WithdrawMethod> methods)
    {
        CloseButton = TextButton("Universal.NotNow");
        Popup([
            Item("cash-pile", 300).AlignSelf(Align.Center), Term("WithdrawMethod.Title", Styles.Title.Centered()), Message("WithdrawMethod.Message"),
            .. methods.Select(NewButton), CloseButton]).Add(this);
    }

    Node NewButton(WithdrawMethod method)
    {
        // Pix gets the side button; any other method gets the PayPal one, so a new method needs
        // its own case here.
        var button = method == WithdrawMethod.Pix ? SideButton("WithdrawMethod.Pix", "qr-code") : MainButton("WithdrawMethod.PayPal", "wallet");
        button.Clicked += () => Close(method);
        return button;
    }
}
