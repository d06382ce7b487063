using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;

namespace Zentrix.Tests.Account.Screens;

public sealed class MailedCodeTests
{
    [Theory]
    [InlineData("", 14, true)]
    [InlineData("", 16, false)]
    [InlineData("Ana@example.com", 0, true)]
    [InlineData("bob@example.com", 0, false)]
    public void A_password_reset_resumes_only_if_the_last_code_is_still_usable(string typedAddress, double minutes, bool isResumed)
    {
        using var test = new TestSession();
        MailedCode.ForReset(test.Storage).Remember("ana@example.com");
        test.Game.Time.Advance(minutes * 60);
        var profile = test.Session.Own(new PlayerProfile(test.Session, test.NewConfiguration()));
        test.Session.Open(new ForgotPasswordScreen(test.Session, profile, typedAddress));
        test.Game.Run(1);
        Assert.Equal(isResumed, test.Root.Find<ResetPasswordScreen>() is not null);
    }
}
