namespace Velkor.Zentrix.Browser;

/// <summary>Shows a URL that couldn't be opened, so that the player can copy it.</summary>
sealed class NoBrowserScreen : AppScreen
{
    public NoBrowserScreen(string address)
    {
        var text = Paragraph("", Styles.Small.Centered());
        text.SetPlain(address);
        text.MaxLines = 5;
        var copy = MainButton("Browser.Copy", "copy");
        copy.Clicked += () =>
        {
            App.Device.Clipboard = address;
            Toast.ShowSuccess("Browser.Copied");
            Close();
        };
        CloseButton = TextButton("Universal.Close");
        Notice("browser", "Browser.NotFound.Title", Message("Browser.NotFound.Message"), Row(text.Grow()).Pad(Spacing.Medium).On(Surfaces.Well), copy, CloseButton)
            .Add(this);
    }
}
