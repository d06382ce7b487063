/*
 * Builds the popup for one payment code and closes it with one of three answers. A tick each
 * second refreshes the countdown and answers Expired when the time is up; the two closing buttons
 * give the other answers. Paid is only the player's word, so PixPurchases then asks the server.
 */
using Velkor.Engine.Art;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Shows the payment code as QR code and text, for 15 minutes.</summary>
sealed class PixCodeScreen : AppScreen<PixCodeAnswer>
{
    const double MinutesUntilExpiry = 15;

    /// <summary>
    /// A fixed end time, from which each tick works out the rest, so late ticks don't lengthen the
    /// 15 minutes.
    /// </summary>
    readonly DateTimeOffset _end = App.Clock.UtcNow.AddMinutes(MinutesUntilExpiry);
    readonly Label _timer = Line("", Styles.Number.Centered());
    readonly Node _copied = Term("PixPurchase.QrCode.SuccessfullyCopy", Styles.Small.Centered().In(Palette.GreenLight)).Node;

    /// <param name="code">The Pix code for the banking app.</param>
    public PixCodeScreen(string code, string price)
    {
        // No back button: an accidental press beside the popup must not cancel a purchase that the player is paying.
        var close = TextButton("Universal.Close");
        close.Clicked += () => Close(PixCodeAnswer.Closed);
        var paid = MainButton("PixPurchase.QrCode.Paid", "check");
        paid.Clicked += () => Close(PixCodeAnswer.Paid);
        var copy = SideButton("PixPurchase.QrCode.Copy", "copy");
        copy.Clicked += () => Copy(code);

        var text = Line("", Styles.Small.Centered());
        text.SetPlain(code);
        var picture = Stack(Image(Picture.QrCode(code)).Fill(Spacing.Small)).Size(520, 520).On(new PanelStyle { Fill = Palette.White, Radius = CornerRadius.Small });
        Popup(
            Fit(Term("PixPurchase.QrCode.Title", Styles.Title.Centered(), price)), Message("PixPurchase.QrCode.Message"),
            picture.AlignSelf(Align.Center), text, _timer, copy, _copied.Height(40), paid, close).Add(this);
        _copied.Active = false;
        Node.Own(App.Clock.Unscaled.Every(1, CountDown));
        // Fills the label, which starts empty, without waiting for a tick.
        CountDown();
    }

    void CountDown()
    {
        var timeLeft = _end - App.Clock.UtcNow;
        _timer.Text = Durations.Clock(timeLeft);
        // Zero counts as expired: a popup opened at 12:00:00 closes on the first tick at or after
        // 12:15:00.
        if (timeLeft <= TimeSpan.Zero) Close(PixCodeAnswer.Expired);
    }

    void Copy(string code)
    {
        App.Device.Clipboard = code;
        App.Sounds.PlayOnce(Clips.Success);
        // Stays visible after the first copy, as nothing here hides it again.
        _copied.Active = true;
    }
}
