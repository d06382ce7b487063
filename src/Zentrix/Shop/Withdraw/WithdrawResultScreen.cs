using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The money is on its way.</summary>
sealed class WithdrawResultScreen : AppScreen
{
    public WithdrawResultScreen(decimal amount)
    {
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += Close;
        PicturePopup("sent", "WithdrawResult.Title",
            Line(Amounts.Money(amount), Styles.Display.Centered().In(Palette.GoldLight)), Message("WithdrawResult.Message"), BackButton).Add(this);
    }

    protected override void OnStart() => App.Sounds.PlayOnce(Clips.Success);
}
