namespace Velkor.Zentrix.Browser;

/// <summary>
/// Opens a web page in the system's browser, and covers the game until the player returns. The page reports its result to the URL in its
/// parameter "return_url". The answer is true if the player closed the screen, and false if the program did.
/// </summary>
sealed class BrowserScreen : AppScreen<bool>
{
    public BrowserScreen(string address)
    {
        var links = new BrowserCallbackListener();
        var page = new UriBuilder(address);
        page.Query = $"{page.Query}&return_url={Uri.EscapeDataString(links.Address)}&lang={Translations.Code}".TrimStart('&');

        // Not the back button, so that Escape or a click beside the popup doesn't end what the player is doing in the browser.
        var close = MainButton("Browser.Close", "check");
        close.Clicked += () => Close(true);
        var openAgain = TextButton("Browser.OpenAgain");
        openAgain.Clicked += Open;
        Notice("browser", "Browser.Title", Message("Browser.Message"), close, openAgain).Add(this);
        Node.Own(links);
        Open();

        void Open() => App.Device.OpenUrl(page.Uri.AbsoluteUri);
    }
}
