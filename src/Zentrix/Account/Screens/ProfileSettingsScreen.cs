using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;
using static Velkor.Zentrix.Account.Screens.SettingsRows;

namespace Velkor.Zentrix.Account.Screens;

sealed class ProfileSettingsScreen : PageScreen
{
    public ProfileSettingsScreen(
        Session session, PlayerProfile profile, Authentication authentication, PlayerSettings settings, NotificationPermission notifications)
    {
        var player = session.Player;
        var pages = session.Pages;
        var signUp = SignUpCard(() => Open(new SignUpScreen(session, profile, authentication)));
        var account = LinkRow("user", "ProfileSettings.Account", () => Open(new AccountScreen(session, profile, authentication)));
        var language = Term("Language.Own", Styles.Body.In(Palette.Soft));
        LayOut("ProfileSettings.Title",
            PlayerCard(session, () => Open(new ProfileEditScreen(session, profile))),
            signUp,
            Group(
                account,
                LinkRow("globe", "ProfileSettings.Language", () => Open(new LanguageScreen(settings)), language),
                SwitchRow("ProfileSettings.Notifications", notifications, "profile_settings"),
                SwitchRow("sound-on", "ProfileSettings.Sound", settings.SoundsDisabled),
                App.Device.Haptics.IsAvailable ? SwitchRow("haptics", "ProfileSettings.Haptics", settings.HapticsDisabled) : null),
            Group(
                WebPageRow("help", "ProfileSettings.Help", () => pages.HelpUrl),
                WebPageRow("shield", "ProfileSettings.Privacy", () => pages.PrivacyPolicyUrl),
                WebPageRow("document", "ProfileSettings.Terms", () => pages.TermsUrl),
                WebPageRow("info", "ProfileSettings.Legal", () => pages.LegalUrl)));
        Node.Own(player.IsEmailConfirmed.Subscribe(isConfirmed => (signUp.Active, account.Node.Active) = (!isConfirmed, isConfirmed)));
    }

    static Node PlayerCard(Session session, Action edit)
    {
        var (avatar, name) = (new AvatarView(180), Line("", Styles.Title));
        var button = IconButton("edit");
        button.Clicked += edit;
        var row = Button(Row(avatar, name.Grow(), button).Gap(Spacing.Medium), button.Click);
        var card = Column(row, PlayerId(session.PlayerId))
            .Gap(Spacing.Small).Pad((Spacing.Large, Spacing.Medium)).On(Surfaces.Card).Named("Player");
        avatar.Show(session.Avatars, session.Player.AvatarImage);
        card.Own(session.Player.Name.Subscribe(text => name.SetPlain(text ?? "")));
        return card;
    }

    /// <summary>Invites guests to add an email address, because they would lose their account with the device.</summary>
    static Node SignUpCard(Action signUp)
    {
        var button = MainButton("ProfileSettings.SignUp", "mail");
        button.Clicked += signUp;
        return Card(Term("ProfileSettings.SignUp.Message", Styles.Body.In(Palette.Soft)), button).Named("SignUp");
    }
}
