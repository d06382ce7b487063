namespace Velkor.Zentrix.Sessions;

/// <summary>Where players read more, in the language spoken now. The server has the pages.</summary>
/// <param name="site">Ends with "/".</param>
public sealed class ExternalLinksSettings(string site)
{
    public string supportMailUrl => "mailto:help@zentrix.game";
    public string helpUrl => AddressOf("help");
    public string privacyPolicyUrl => AddressOf("privacy");
    public string termsUrl => AddressOf("terms");
    public string legalUrl => AddressOf("legal");
    public string paypalFeesUrl => "https://www.paypal.com/webapps/mpp/paypal-fees";

    string AddressOf(string page) => $"{site}{page}?lang={Translations.Code}";
}
