namespace Velkor.Zentrix.Sessions;

/// <summary>URLs of the game's web pages, in the current language.</summary>
/// <param name="site">Ends with "/".</param>
public sealed class WebPages(string site)
{
    public string SupportMailUrl => "mailto:help@zentrix.game";
    public string HelpUrl => AddressOf("help");
    public string PrivacyPolicyUrl => AddressOf("privacy");
    public string TermsUrl => AddressOf("terms");
    public string LegalUrl => AddressOf("legal");
    public string ReviewUrl => AddressOf("review");
    public string PaypalFeesUrl => "https://www.paypal.com/webapps/mpp/paypal-fees";

    string AddressOf(string page) => $"{site}{page}?lang={Translations.Code}";
}
