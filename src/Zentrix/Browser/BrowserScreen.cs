namespace Velkor.Zentrix.Browser;

/// <summary>
/// Opens a web page in the system's browser, and covers the game until the player returns. The page reports its result to the URL in its
/// parameter "return_url".
/// </summary>
sealed class BrowserScreen : AppScreen
{
    public BrowserScreen(string address)
    {
        var links = new BrowserCallbackListener();
        var page = new UriBuilder(address);
        page.Query = $"{page.Query}&return_url={Uri.EscapeDataString(links.Address)}&lang={Translations.Code}".TrimStart('&');

        // No back button: an accidental press beside the popup must not cancel what the player is doing in the browser.
        var done = MainButton("Browser.Close");
        done.Clicked += Close;
        var openAgain = TextButton("Browser.OpenAgain");
        openAgain.Clicked += Open;
        Notice("browser", "Browser.Title", Message("Browser.Message"), done, openAgain).Add(this);
        Node.Own(links);
        Open();

        void Open() => App.Device.OpenUrl(page.Uri.AbsoluteUri);
    }
}
