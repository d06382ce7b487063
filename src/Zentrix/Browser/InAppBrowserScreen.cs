namespace Velkor.Zentrix.Browser;

/// <summary>
/// Shows a web page in the player's own browser, and stands for it in the game until they come back. The page learns from its
/// parameter return_url where it can tell the game how it ended. True: the player has closed it, and not the game.
/// </summary>
sealed class InAppBrowserScreen : AppScreen<bool>
{
    public InAppBrowserScreen(string address)
    {
        var links = new PageLinkListener();
        var page = new UriBuilder(address);
        page.Query = $"{page.Query}&return_url={Uri.EscapeDataString(links.Address)}&lang={Translations.Code}".TrimStart('&');

        BackButton = MainButton("Browser.Close", "check");
        BackButton.Clicked += () => Close(true);
        var openAgain = TextButton("Browser.OpenAgain");
        openAgain.Clicked += Open;
        Notice("browser", "Browser.Title", Message("Browser.Message"), BackButton, openAgain).Add(this);
        Node.Own(links);
        Open();

        void Open() => App.Device.OpenAddress(page.Uri.AbsoluteUri);
    }
}
