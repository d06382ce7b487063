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
    public void A_password_reset_resumes_only_if_the_last_code_is_still_usable(string written, double minutes, bool goesOn)
    {
        using var page = new TestSession();
        MailedCode.ForReset(page.Storage).SentTo("ana@example.com");
        page.Game.Time.Advance(minutes * 60);
        var profile = page.Session.Own(new PlayerProfile(page.Session, page.NewConfiguration()));
        page.Session.Open(new ForgotPasswordScreen(page.Session, profile, written));
        page.Game.Run(1);
        Assert.Equal(goesOn, page.Root.Find<ResetPasswordScreen>() is not null);
    }
}
