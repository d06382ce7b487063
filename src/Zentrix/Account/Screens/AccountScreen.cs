using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Account.Screens.SettingsRows;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Settings of an account with an email address.</summary>
sealed class AccountScreen : PageScreen
{
    public AccountScreen(Session session, PlayerProfile profile, Authentication authentication)
    {
        var pages = session.Pages;
        var email = Line("", Styles.Strong);
        LayOut("Account.Title",
            Card(email, PlayerId(session.PlayerId)).Gap(0).Pad((Spacing.Large, Spacing.Medium)),
            Group(
                LinkRow("lock", "Account.ChangePassword", () => Open(new ChangePasswordScreen(profile))),
                LinkRow("logout", "Account.SignOut", authentication.SignOut),
                LinkRow("trash", "Account.Delete", () => Open(new DeleteAccountScreen(session, authentication)))),
            Group(
                WebPageRow("shield", "ProfileSettings.Privacy", () => pages.PrivacyPolicyUrl),
                WebPageRow("document", "ProfileSettings.Terms", () => pages.TermsUrl),
                WebPageRow("info", "ProfileSettings.Legal", () => pages.LegalUrl)));
        Node.Own(session.Player.Email.Subscribe(address => email.SetPlain(address ?? "")));
    }
}
