using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Settings;
using Zentrix.Tests.Leaderboards;

namespace Zentrix.Tests.Account.Screens;

/// <summary>Example screens of a player called Ana.</summary>
static class AccountExamples
{
    const string Address = "ana@example.com";

    /// <summary>On a device that can vibrate.</summary>
    static ProfileSettingsScreen Settings(TestSession page)
    {
        page.Game.Device.Haptics.Played += _ => { };
        var settings = page.Session.Own(new PlayerSettings(page.Session));
        return new(NameAna(page).Session, NewProfile(page), NewAuthentication(page), settings, TestLeaderboards.NewPermission(page));
    }

    static AccountScreen Account(TestSession page) => new(NameAna(page).Session, NewProfile(page), NewAuthentication(page));

    static LanguageScreen Language(TestSession page) => new(page.Session.Own(new PlayerSettings(page.Session)));

    static ProfileEditScreen Edit(TestSession page) => new(NameAna(page).Session, NewProfile(page));

    static SignUpScreen SignUp(TestSession page) => new(page.Session, NewProfile(page), NewAuthentication(page));

    static EnterPasswordScreen EnterPassword(TestSession page) => new(page.Session, NewProfile(page), Address);

    static SignInScreen SignIn(TestSession page) => new(page.Session, NewProfile(page), NewAuthentication(page));

    static ForgotPasswordScreen ForgotPassword(TestSession page) => new(page.Session, NewProfile(page), Address);

    static ResetPasswordScreen ResetPassword(TestSession page) => new(page.Session, NewProfile(page), Address);

    static ChangePasswordScreen ChangePassword(TestSession page) => new(NewProfile(page));

    static DeleteAccountScreen DeleteAccount(TestSession page) => new(page.Session, NewAuthentication(page));

    static TestSession NameAna(TestSession page)
    {
        var player = page.Session.Player;
        (player.Name.Value, player.Email.Value) = ("SunnyOtter42", Address);
        foreach (var avatar in page.Session.Avatars.Free) player.Inventory.OpenedAvatars.Add(avatar);
        player.AvatarImage.Value = page.Session.Avatars.Free[4];
        return page;
    }

    static PlayerProfile NewProfile(TestSession page) => page.Session.Own(new PlayerProfile(page.Session, page.NewConfiguration()));

    static Authentication NewAuthentication(TestSession page) =>
        page.Session.Own(new Authentication(page.Services) { StartOver = () => { }, EndSession = () => { } });
}
