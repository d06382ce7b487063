using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Shows a spinner with a message. The caller or the player closes it.</summary>
sealed class PixWaitingScreen : AppScreen
{
    /// <param name="term">Prefix of the terms for title and message.</param>
    public PixWaitingScreen(string term)
    {
        // No back button: an impatient press beside the popup must not cancel the purchase.
        var close = TextButton("Universal.Close");
        close.Clicked += Close;
        Popup(Spinner(180).AlignSelf(Align.Center), Term($"{term}.Title", Styles.Title.Centered()), Message($"{term}.Message"), close).Add(this);
    }
}
