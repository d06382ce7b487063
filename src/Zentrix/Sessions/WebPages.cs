namespace Velkor.Zentrix.Sessions;

/// <summary>URLs of the game's web pages, in the current language.</summary>
/// <param name="site">Ends with "/".</param>
public sealed class WebPages(string site)
{
    public string SupportMailUrl => "mailto:help@zentrix.game";
    public string HelpUrl => UrlOf("help");
    public string PrivacyPolicyUrl => UrlOf("privacy");
    public string TermsUrl => UrlOf("terms");
    public string LegalUrl => UrlOf("legal");
    public string ReviewUrl => UrlOf("review");
    public string PayPalFeesUrl => "https://www.paypal.com/webapps/mpp/paypal-fees";

    string UrlOf(string page) => $"{site}{page}?lang={Translations.Code}";
}
