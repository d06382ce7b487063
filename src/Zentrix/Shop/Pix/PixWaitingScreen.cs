using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Says what the player is waiting for. It closes by itself.</summary>
sealed class PixWaitingScreen : AppScreen
{
    /// <summary>The term's title and message are shown.</summary>
    public PixWaitingScreen(string term) => Popup(
        Spinner(180).AlignSelf(Align.Center), Term($"{term}.Title", Styles.Title.Centered()), Message($"{term}.Message")).Add(this);
}
