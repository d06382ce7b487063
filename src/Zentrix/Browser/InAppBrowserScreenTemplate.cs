namespace Velkor.Zentrix.Browser;

static class InAppBrowserScreenTemplate
{
    public static InAppBrowserScreenView Build()
    {
        var close = MainButton("Browser.Close", "check");
        var openAgain = TextButton("Browser.OpenAgain");
        return Notice("browser", "Browser.Title", Message("Browser.Message"), close, openAgain)
            .Add(new InAppBrowserScreenView { OpenAgainButton = openAgain, CloseButton = close });
    }
}
