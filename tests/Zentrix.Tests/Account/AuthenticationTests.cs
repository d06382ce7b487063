using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class AuthenticationTests : IDisposable
{
    const string Email = "ann@example.com";
    const string Password = "Secret1!";

    readonly OnlineGame _online = new();
    TestSession _test;
    Authentication _authentication;
    int _starts;

    public AuthenticationTests() => Restart();

    AuthenticationData? Identity => _test.Services.Identity.Value;

    [Fact]
    public void The_first_start_creates_a_guest_that_later_starts_reuse()
    {
        _online.Faults.Next("profile/create", Fault.Respond("""{"success": true}"""));
        var signIn = _authentication.SignInAsync();
        _online.WaitUntil(() => _online.Game.Sees("Try again"));
        _online.Game.Run(1);
        _online.Game.Tap("Try again");
        _online.Await(signIn);
        var guest = Identity!;
        Assert.Equal(500u, _test.Session.Wallet.Gems.Value);

        Restart();
        _online.Faults.Always("profile/create", Fault.Fail);
        Assert.Equal((guest.UserId, guest.Token), (SignIn().UserId, Identity!.Token));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Signing_in_to_an_account_replaces_the_guest_and_deletes_it_if_possible(bool isPossible)
    {
        var account = CreateAccount();
        var guest = SignIn();
        Assert.Equal(Outcome.Refused, SignIn(Email, "wrong"));
        _online.Faults.Next("profile/login-by-email", Fault.Respond("""{"success": true}"""));
        Assert.Equal(Outcome.NoResponse, SignIn(Email, Password));
        Assert.Equal((guest, 0), (Identity, _starts));

        var files = new[] { $"cache_{guest.UserId}", $"ids#{guest.UserId}" }.Select(name => Path.Combine(App.Storage.DataFolder, name)).ToList();
        foreach (var file in files) File.WriteAllText(file, "[]");
        if (!isPossible) _online.Faults.Next("profile/remove", Fault.Respond("""{"success": false, "error": {"code": "busy"}}"""));
        Assert.Equal(Outcome.Success, SignIn(Email, Password));
        Assert.Equal((account, 1), (SignIn().UserId, _starts));
        Assert.Equal(isPossible, !ExistsOnServer(guest));
        Assert.All(files, file => Assert.Equal(isPossible, !File.Exists(file)));

        _online.Faults.Next("profile/info", Fault.Respond("""{"success": true, "result": {"status": {}, "items": {}, "custom_properties": {}}}"""));
        SignIn(Email, Password);
        Assert.Equal(2, _starts);
        Assert.True(ExistsOnServer(Identity!));
        _online.Game.Run(2);
        Assert.False(_test.Loading.IsVisible);
    }

    [Fact]
    public void Signing_out_or_deleting_the_account_starts_over_with_a_new_guest()
    {
        var first = SignIn();
        _authentication.SignOut();
        var second = SignIn();
        Assert.True(ExistsOnServer(first));

        _online.Faults.Next("profile/remove", Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse);
        Assert.Equal(Outcome.NoResponse, _online.Await(Session.TryAsync(_authentication.DeleteAccountAsync)));
        _online.Await(_authentication.DeleteAccountAsync());
        _authentication.CompleteAccountDeletion();
        _online.Game.Run(1);
        _online.Game.Tap("Continue");
        Assert.Equal(2, _starts);

        var third = SignIn();
        Assert.Equal(3, new[] { first.UserId, second.UserId, third.UserId }.Distinct().Count());
    }

    [Fact]
    public void Only_an_identity_stored_by_an_earlier_start_is_replaced_by_a_new_guest()
    {
        var guest = SignIn();
        Assert.False(_authentication.TryForgetStoredIdentity());

        Assert.Equal(guest.UserId, SignIn().UserId);
        Assert.True(_authentication.TryForgetStoredIdentity());
        Assert.NotEqual(guest.UserId, SignIn().UserId);
    }

    public void Dispose()
    {
        _authentication.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    /// <summary>Restarts on the same device, before the sign-in.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(_test), nameof(_authentication))]
    void Restart()
    {
        _authentication?.Dispose();
        _test?.Dispose();
        _test = new(_online);
        _test.Services.Identity.Value = null;
        _authentication = new(_test.Services) { StartOver = () => _starts++, EndSession = () => { } };
    }

    AuthenticationData SignIn()
    {
        _online.Await(_authentication.SignInAsync());
        return Identity!;
    }

    Outcome SignIn(string email, string password)
    {
        AuthenticationData? account = null;
        var outcome = _online.Await(Session.TryAsync(async () => account = await _authentication.FindAccountByEmailAsync(email, password)));
        if (account is not null) _online.Await(_authentication.SwitchAccountAsync(account));
        return outcome;
    }

    /// <summary>Creates an account as if on another device, and returns the player's ID.</summary>
    string CreateAccount()
    {
        var server = ServerFor(_online.SignUp().Value!);
        _online.Await(server.RequestAsync("profile/bind-email", new { email = Email }));
        return _online.Await(server.RequestAsync<SetEmailCodeResponseData>("profile/confirm-email-bind", new { code = _online.MailedCode, pwd = Password })).Id;
    }

    ServerConnection ServerFor(AuthenticationData identity) => new(_online.Url, () => identity);

    bool ExistsOnServer(AuthenticationData identity)
    {
        try
        {
            _online.Await(PlayerProfile.FetchAsync(ServerFor(identity)));
            return true;
        }
        catch (ApiResonseException refusal) when (refusal.Error.Code == ErrorResponseCodes.InvalidToken)
        {
            return false;
        }
    }
}
