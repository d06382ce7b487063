namespace Velkor.Zentrix.Sessions;

public sealed class ExternalLinksSettings
{
    public string helpUrl { get; init; } = "https://zentrix.game/help";
    public string supportMailUrl { get; init; } = "mailto:help@zentrix.game";
    public string privacyPolicyUrl { get; init; } = "https://zentrix.game/privacy";
    public string termsUrl { get; init; } = "https://zentrix.game/terms";
    public string termsUrlAndroid { get; init; } = "https://zentrix.game/terms/android";
    public string legalUrl { get; init; } = "https://zentrix.game/legal";
    public string paypalFeesUrl { get; init; } = "https://www.paypal.com/webapps/mpp/paypal-fees";
    public string legalUrlAndroid { get; init; } = "https://zentrix.game/legal/android";
}
