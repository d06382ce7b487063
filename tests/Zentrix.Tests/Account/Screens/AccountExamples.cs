using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Account.Screens;

/// <summary>Examples of the account screens.</summary>
static class AccountExamples
{
    const string Address = "ana@example.com";

    /// <summary>Shows the vibration setting, too, because the device has haptics.</summary>
    static ProfileSettingsScreen Settings(TestSession test)
    {
        test.Game.Device.Haptics.Played += _ => { };
        var settings = test.Session.Own(new PlayerSettings(test.Session));
        return new(FillProfile(test).Session, NewProfile(test), NewAuthentication(test), settings, TestFeatures.NewPermission(test));
    }

    static AccountScreen Account(TestSession test) => new(FillProfile(test).Session, NewProfile(test), NewAuthentication(test));

    static LanguageScreen Language(TestSession test) => new(test.Session.Own(new PlayerSettings(test.Session)));

    static ProfileEditScreen Edit(TestSession test) => new(FillProfile(test).Session, NewProfile(test));

    static SignUpScreen SignUp(TestSession test) => new(test.Session, NewProfile(test), NewAuthentication(test));

    static EnterPasswordScreen EnterPassword(TestSession test) => new(test.Session, NewProfile(test), Address);

    static SignInScreen SignIn(TestSession test) => new(test.Session, NewProfile(test), NewAuthentication(test));

    static ForgotPasswordScreen ForgotPassword(TestSession test) => new(test.Session, NewProfile(test), Address);

    static ResetPasswordScreen ResetPassword(TestSession test) => new(test.Session, NewProfile(test), Address);

    static ChangePasswordScreen ChangePassword(TestSession test) => new(NewProfile(test));

    static DeleteAccountScreen DeleteAccount(TestSession test) => new(test.Session, NewAuthentication(test));

    static TestSession FillProfile(TestSession test)
    {
        var player = test.Session.Player;
        (player.Name.Value, player.Email.Value) = ("SunnyOtter42", Address);
        foreach (var avatar in test.Session.Avatars.Free) player.Inventory.UnlockedAvatars.Add(avatar);
        player.AvatarImage.Value = test.Session.Avatars.Free[4];
        return test;
    }

    static PlayerProfile NewProfile(TestSession test) => test.Session.Own(new PlayerProfile(test.Session, test.NewConfiguration()));

    static Authentication NewAuthentication(TestSession test) =>
        test.Session.Own(new Authentication(test.Services) { StartOver = () => { }, EndSession = () => { } });
}
