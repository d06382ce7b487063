using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class AuthenticationTests : IDisposable
{
    const string Email = "ann@example.com";
    const string Password = "Secret1!";

    readonly OnlineGame _game = new();

    [Fact]
    public void The_first_start_makes_a_guest_whom_later_starts_know_without_the_server()
    {
        AuthenticationData guest;
        using (var session = new Session(_game))
        {
            _game.Faults.Next("profile/create", Fault.Answer("{}"));
            guest = session.Authenticate();
            Assert.Equal((1, 0), (session.Retries, session.LoadingScreens));
            Assert.Equal(500u, session.Wallet.BalanceData.GemsBalance.Value);
        }

        _game.StopServer();
        using var later = new Session(_game);
        Assert.Equal((guest.userId, guest.token), Pair(later.Authenticate()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_account_takes_the_place_of_the_guest_who_is_removed_if_possible(bool isPossible)
    {
        var account = CreateAccount();
        using var session = new Session(_game);
        session.Authenticate();
        Assert.Equal([OperationState.InProgress, OperationState.Failure], session.SignIn(Email, "wrong"));
        Assert.Equal(0, session.LoadingScreens);

        var guest = session.Identity.Value!;
        if (!isPossible) _game.Faults.Next("profile/remove", Fault.Answer("""{"success": false, "error": {"code": "busy"}}"""));
        Assert.Equal([OperationState.InProgress, OperationState.Success], session.SignIn(Email, Password));
        _game.Until(() => session.Starts == 1);

        Assert.Equal(account, session.Authenticate().userId);
        Assert.Equal(isPossible, !IsKnown(guest));

        _game.Faults.Next("profile/info", Fault.Answer("""{"success": true, "result": {"status": {}, "items": {}, "custom_properties": {}}}"""));
        session.SignIn(Email, Password);
        _game.Until(() => session.Starts == 2);
        Assert.True(IsKnown(session.Identity.Value!));
    }

    [Fact]
    public void Whoever_signs_out_or_removes_the_profile_starts_over_as_a_new_guest()
    {
        using var session = new Session(_game);
        var first = session.Authenticate();
        session.SignOut();
        var second = session.Authenticate();
        Assert.True(IsKnown(first));

        _game.Faults.Next("profile/remove", Fault.LoseReply, Fault.LoseReply, Fault.LoseReply);
        Assert.Equal([OperationState.InProgress, OperationState.Failure], session.RemoveProfile());
        session.TryAgain();
        _game.Until(() => session.CloseDeletedAccount is not null);
        session.CloseDeletedAccount!();
        Assert.Equal(2, session.Starts);

        var third = session.Authenticate();
        Assert.Equal(3, new[] { first.userId, second.userId, third.userId }.Distinct().Count());
    }

    [Fact]
    public void An_identity_that_the_server_lost_gives_way_to_a_guest_but_a_new_one_does_not()
    {
        using var session = new Session(_game);
        var guest = session.Authenticate();
        Assert.False(session.Authentication.TryForgetStoredIdentity());

        Assert.Equal(guest.userId, session.Authenticate().userId);
        Assert.True(session.Authentication.TryForgetStoredIdentity());
        Assert.Equal(1, session.Starts);
        Assert.NotEqual(guest.userId, session.Authenticate().userId);
    }

    public void Dispose() => _game.Dispose();

    static (string, string) Pair(AuthenticationData identity) => (identity.userId, identity.token);

    /// <summary>As if on another device; answers the player's id.</summary>
    string CreateAccount()
    {
        var identity = _game.SignUp();
        var client = new ProfileApiClient(new() { ApiUrl = _game.Url }, identity);
        _game.Await(client.SignUpAsync(Email));
        return _game.Await(client.SendEmailCodeAsync(new(_game.MailedCode, Password))).id;
    }

    bool IsKnown(AuthenticationData identity)
    {
        try
        {
            _game.Await(new ProfileApiClient(new() { ApiUrl = _game.Url }, new ObservableValue<AuthenticationData?>(identity)).GetProfileStatusAsync());
            return true;
        }
        catch (ApiResonseException refusal) when (refusal.Error.code == ErrorResponseCodes.InvalidTokenCode)
        {
            return false;
        }
    }
}
