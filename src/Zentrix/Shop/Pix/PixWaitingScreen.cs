using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Says what the player is waiting for. It closes by itself, or when they don't want to wait.</summary>
sealed class PixWaitingScreen : AppScreen
{
    /// <summary>The term's title and message are shown.</summary>
    public PixWaitingScreen(string term)
    {
        CloseButton = TextButton("Universal.Close");
        Popup(Spinner(180).AlignSelf(Align.Center), Term($"{term}.Title", Styles.Title.Centered()), Message($"{term}.Message"), CloseButton).Add(this);
    }
}
