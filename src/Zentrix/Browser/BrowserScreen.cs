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

        BackButton = MainButton("Browser.Close", "check");
        BackButton.Clicked += () => Close(true);
        var openAgain = TextButton("Browser.OpenAgain");
        openAgain.Clicked += Open;
        Notice("browser", "Browser.Title", Message("Browser.Message"), BackButton, openAgain).Add(this);
        Node.Own(links);
        Open();

        void Open() => App.Device.OpenUrl(page.Uri.AbsoluteUri);
    }
}
