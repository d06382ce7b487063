using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class ProfileTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly Configuration _configuration;
    readonly PlayerProfile _profile;

    public ProfileTests()
    {
        _test = new(_online);
        _configuration = _test.NewConfiguration();
        _profile = new(_test.Session, _configuration);
    }

    PlayerState Player => _test.Session.Player;

    [Fact]
    public void Retrying_a_partly_failed_profile_load_duplicates_nothing()
    {
        var info = Fault.Respond("""
            {"success": true, "result": {
                "name": "Ann", "status": {"code": "banned"}, "custom_properties": {"LEVEL": "2"}, "onboarding_status": "configured",
                "items": {"avatars": ["old", "https://art.zentrix.game/new.png"], "balance": {"soft_balance": 7}}}}
            """);
        _online.Faults.Next("profile/info", info, info);
        _online.Faults.Next("profile/update-session", Fault.Respond("{}"));

        Assert.ThrowsAny<Exception>(Load);
        Load();

        Assert.Equal(("Ann", true, ServerOnboardingStatus.FakeGames), (Player.Name.Value, Player.IsBanned.Value, Player.OnboardingStatus.Value));
        Assert.Equal((7u, 1u, 2), (_test.Session.Wallet.Gems.Value, Player.SessionNumber.Value, _test.Session.Storage.Load("LEVEL", 0)));
        var builtIn = _test.Session.Avatars.Free.ToArray();
        Assert.Equal(["https://art.zentrix.game/new.png", "https://art.zentrix.game/images/old", .. builtIn], Player.Inventory.UnlockedAvatars);

        // The server has stored the avatar that new players have.
        Assert.Equal(builtIn[0], Player.AvatarImage.Value);
        Assert.Equal(builtIn[0], _online.Await(PlayerProfile.FetchAsync(_test.Services.Server)).AvatarImage);
    }

    [Fact]
    public void A_guest_can_bind_an_email_and_change_password_and_name_despite_lost_responses()
    {
        Load();
        Assert.Equal(Outcome.Refused, Await(_profile.BindEmailAsync("ann at home")));
        Assert.Equal(Outcome.Success, Await(_profile.BindEmailAsync("ann@example.com")));
        Assert.Equal(Outcome.Refused, Await(_profile.ConfirmEmailAsync("ann@example.com", _online.MailedCode + 1, "Secret1!")));

        // The server has already used up the code when its response is lost. The same code must still succeed.
        _online.Faults.Next("profile/confirm-email-bind", Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        Assert.Equal(Outcome.NoResponse, Await(_profile.ConfirmEmailAsync("ann@example.com", _online.MailedCode, "Secret1!")));
        Assert.False(Player.IsEmailConfirmed.Value);
        _online.Await(_profile.UpdateBalanceAsync());
        Assert.Equal(("ann@example.com", true), (Player.Email.Value, Player.IsEmailConfirmed.Value));
        Assert.Equal(Outcome.Success, Await(_profile.ConfirmEmailAsync("ann@example.com", _online.MailedCode, "Secret1!")));
        Assert.Equal(("ann@example.com", true), (Player.Email.Value, Player.IsEmailConfirmed.Value));

        var token = _test.Services.Identity.Value!.Token;
        Assert.Equal(Outcome.Success, Await(_profile.ChangePasswordAsync("Secret1!", "Better2!")));
        Assert.NotEqual(token, _test.Services.Identity.Value.Token);
        // It is unknown whether the server has applied this change, so the next one may start from the old or the new password.
        _online.Faults.Next("profile/change-password", Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        Assert.Equal(Outcome.NoResponse, Await(_profile.ChangePasswordAsync("Better2!", "Lost3!")));
        Assert.Equal(Outcome.Success, Await(_profile.ChangePasswordAsync("Better2!", "Best4!")));
        Assert.Equal(Outcome.Success, Await(_profile.ChangePasswordAsync("Best4!", "Better2!")));

        Assert.Equal(Outcome.Success, Await(_profile.ChangeNameAsync("Ann")));
        Assert.Equal("Ann", _online.Await(PlayerProfile.FetchAsync(_test.Services.Server)).Name);
    }

    [Fact]
    public void A_changed_name_and_avatar_appear_soon_even_if_the_responses_were_lost()
    {
        Load();
        var avatar = _test.Session.Avatars.Free[3];
        foreach (var path in new[] { "profile/change-name", "profile/change-avatar" })
            _online.Faults.Next(path, Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        var (nameChange, avatarChange) = (_profile.ChangeNameAsync("Ann"), _profile.ChangeAvatarAsync(avatar));
        _online.Faults.Next("profile/info", Fault.Fail, Fault.Fail, Fault.Fail);
        Assert.Equal((Outcome.NoResponse, Outcome.NoResponse), (Await(nameChange), Await(avatarChange)));

        var start = App.Clock.UnscaledTime;
        _online.WaitUntil(() => (Player.Name.Value, Player.AvatarImage.Value) == ("Ann", avatar));
        Assert.InRange(App.Clock.UnscaledTime - start, 0, 40);
    }

    [Theory]
    [InlineData("ana+zentrix@mail.example.photography", true)]
    [InlineData("a.n_a-1%@example.co", true)]
    [InlineData("ana..souza@example.com", false)]
    [InlineData(".ana@example.com", false)]
    [InlineData("ana@-example.com", false)]
    [InlineData("ana@example", false)]
    [InlineData("Ana <ana@example.com>", false)]
    public void Client_and_server_accept_the_same_email_addresses(string email, bool isValid)
    {
        Assert.Equal(isValid, EmailAddress.IsValid(email));
        var request = _test.Session.Server.RequestAsync("profile/bind-email", new { email });
        Assert.Equal(isValid ? Outcome.Success : Outcome.Refused, Await(Session.TryAsync(() => request)));
    }

    [Fact]
    public void An_outdated_response_doesnt_overwrite_a_newer_balance()
    {
        Load();
        var (gate, isHeld) = (new TaskCompletionSource(), false);
        _online.Faults.Next("profile/info", Fault.HoldResponse(() =>
        {
            isHeld = true;
            return gate.Task;
        }));
        var gems = _test.Session.Wallet.Gems;
        var outdated = _profile.UpdateBalanceAsync();
        _online.WaitUntil(() => isHeld);

        _online.Await(_test.Session.Server.RequestAsync("gifts/claim", new { gift_id = "daily_gift" }));
        _online.Await(_profile.UpdateBalanceAsync());
        Assert.Equal(540u, gems.Value);
        gate.SetResult();
        _online.Await(outdated);
        Assert.Equal(540u, gems.Value);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(3, 0)]
    [InlineData(0, 2)]
    public void Concurrent_prize_claims_are_reported_separately_to_analytics(int lostResponses, int minutesWithoutResponse)
    {
        Load();
        var gems = _test.Session.Wallet.Gems.Value;
        TestAnalytics.ClearLog();
        if (minutesWithoutResponse > 0) _online.Faults.Always("gifts/claim", Fault.LoseResponse);
        else _online.Faults.Next("gifts/claim", [.. Enumerable.Repeat(Fault.LoseResponse, lostResponses)]);
        var claims = Task.WhenAll(Claim("daily_gift"), Claim("ads_gift"));
        // Regular balance updates include the gifts before the responses to the claims arrive. Advance would be so fast that requests time out.
        var responsesResume = App.Clock.UnscaledTime + 60 * minutesWithoutResponse;
        _online.WaitUntil(() => App.Clock.UnscaledTime >= responsesResume);
        _online.Faults.Clear();
        _online.Await(claims);

        Assert.Equal(gems + 65, _test.Session.Wallet.Gems.Value);
        Assert.Equal(
            ["source=daily_gift amount=40", "source=ads_gift amount=25"],
            TestAnalytics.Sent().Where(report => report.StartsWith("currency_")).Select(report => string.Join(' ', report.Split(' ')[1..3])));
    }

    [Fact]
    public void A_claim_that_hangs_doesnt_keep_the_next_prize_waiting_for_long()
    {
        Load();
        var gems = _test.Session.Wallet.Gems.Value;
        _online.Faults.Next("gifts/claim", Fault.Hang);
        _ = Claim("daily_gift");
        _online.Await(Claim("ads_gift"));
        Assert.Equal(gems + 25, _test.Session.Wallet.Gems.Value);
    }

    [Fact]
    public void The_token_of_a_new_password_is_never_given_to_the_next_player()
    {
        Load();
        _online.Faults.Next("profile/change-password", Fault.Fail, Fault.Respond("""{"success": true, "result": {"token": "new"}}"""));
        var change = _profile.ChangePasswordAsync("Secret1!", "Better2!");
        _test.Services.Identity.Value = _online.SignUp().Value;
        Await(change);

        Assert.NotEqual("new", _test.Services.Identity.Value!.Token);
    }

    public void Dispose()
    {
        _profile.Dispose();
        _configuration.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    void Load() => _online.Await(_profile.LoadAsync());

    Task Claim(string gift) => _profile.ClaimPrizeAsync<PrizeResponseData>("gifts/claim", new { gift_id = gift }, new() { Source = gift });

    Outcome Await(Task<Outcome> request) => _online.Await(request);
}
