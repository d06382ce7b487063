using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class ProfileTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly Session _session;
    readonly ProfileData _player;
    readonly ObservableList<string> _avatars = new(RemoteFakeImages.Avatars().Images.Keys);
    readonly ObservableValue<bool> _isReady = new();
    readonly ReactiveEvent<Action> _showError = new();
    readonly ReactiveEvent<string, Action<OperationState>> _signUp = new();
    readonly ReactiveEvent<SendEmailCodeData, Action<OperationState>> _sendEmailCode = new();
    readonly ReactiveEvent<ChangePasswordData, Action<OperationState>> _changePassword = new();
    readonly ReactiveEvent<string, Action<OperationState>> _changeName = new();
    int _errors;

    public ProfileTests()
    {
        _session = new(_game);
        _session.Authenticate();
        _player = _session.NewPlayer();
        _showError.Subscribe(retry =>
        {
            _errors++;
            retry();
        });
    }

    [Fact]
    public void A_load_that_failed_halfway_leaves_nothing_double()
    {
        var info = Fault.Answer("""
            {"success": true, "result": {
                "name": "Ann", "status": {"code": "banned"}, "custom_properties": {"LEVEL": "2"}, "onboarding_status": "configured",
                "items": {"avatars": ["old", "https://art.zentrix.game/new.png"], "balance": {"soft_balance": 7}},
                "active_modifiers": [{"type": "medal_multiplier", "amount": 3, "duration": 60, "started_at": 1900000000}, {"type": "unheard_of"}]}}
            """);
        _game.Faults.Next("profile/info", info, info);
        _game.Faults.Next("profile/update-session", Fault.Answer("{}"));

        using var profile = Load();

        Assert.Equal(1, _errors);
        Assert.Equal(("Ann", true, TutorialStep.FAKE_GAMES), (_player.name.Value, _player.isBanned.Value, _player.tutorialStep.Value));
        Assert.Equal((7u, 1u, "2"), (_player.BalanceData.GemsBalance.Value, _player.sessionNum.Value, _player.customProperties["LEVEL"]));
        Assert.Equal(3u, Assert.Single(_player.Inventory.ActiveModifiers).amount.Value);
        Assert.Equal(["https://art.zentrix.game/new.png", "https://art.zentrix.game/images/old", .. _avatars], _player.Inventory.OpenedAvatars);

        // The server learned which avatar a new player has.
        Assert.Equal(_avatars[0], _player.avatarImage.Value);
        Assert.Equal(_avatars[0], _game.Await(_session.Client.GetProfileAsync()).avatar_image);
    }

    [Fact]
    public void A_guest_becomes_an_account_that_this_device_stays_signed_in_to()
    {
        using var profile = Load();
        Assert.Equal([OperationState.Failure], _session.Ask(told => _signUp.Notify("ann at home", told)));
        Assert.Equal([OperationState.Success], _session.Ask(told => _signUp.Notify("ann@example.com", told)));

        // The code has been used up when its answer is lost, and is good all the same.
        _game.Faults.Next("profile/confirm-email-bind", Fault.LoseReply, Fault.LoseReply, Fault.LoseReply);
        Assert.Equal([OperationState.Failure], _session.Ask(told => _sendEmailCode.Notify(new(_game.MailedCode, "Secret1!"), told)));
        Assert.Equal([OperationState.Success], _session.Ask(told => _sendEmailCode.Notify(new(_game.MailedCode, "Secret1!"), told)));
        Assert.Equal(("ann@example.com", true), (_player.email.Value, _player.emailValidated.Value));

        Assert.Equal(
            [OperationState.InProgress, OperationState.Success],
            _session.Ask(told => _changePassword.Notify(new("Secret1!", "Better2!"), told)));
        Assert.Equal([OperationState.InProgress, OperationState.Success], _session.Ask(told => _changeName.Notify("Ann", told)));

        using var later = new Session(_game);
        Assert.Equal(_session.Identity.Value!.token, later.Authenticate().token);
        Assert.Equal("Ann", _game.Await(later.Client.GetProfileAsync()).name);
    }

    [Fact]
    public void A_new_password_s_token_is_never_given_to_the_next_player()
    {
        using var profile = Load();
        _game.Faults.Next("profile/change-password", Fault.Fail, Fault.Answer("""{"success": true, "result": {"token": "new"}}"""));
        _changePassword.Notify(new("Secret1!", "Better2!"), _ => { });
        _session.SignOut();
        _session.Authenticate();
        _game.Pass(minutes: 1);

        Assert.NotEqual("new", _session.Identity.Value!.token);
    }

    public void Dispose()
    {
        _session.Dispose();
        _game.Dispose();
    }

    ProfilePm Load()
    {
        var profile = new ProfilePm(new()
        {
            BalancePM = _session.Wallet,
            authData = _session.Identity,
            configuration = new ObservableValue<GlobalConfiguration?>(),
            showNoInternetConnectionScreenEvent = _showError,
            avatarsList = _avatars,
            profileData = _player,
            repositoryInitialized = new(),
            repositoryInitializedState = _isReady,
            signUpEvent = _signUp,
            sendEmailCodeEvent = _sendEmailCode,
            forgotPasswordEvent = new ReactiveEvent<string, Action<OperationState>>(),
            resetPasswordEvent = new ReactiveEvent<ResetPasswordData, Action<OperationState>>(),
            changePasswordEvent = _changePassword,
            changeNameEvent = _changeName,
            changeAvatarEvent = new ReactiveEvent<string, Action<OperationState>>(),
            completeTutorialStep = new(),
            profileApiClient = _session.Client,
            analytics = _session.Analytics,
            appMetadata = new(),
        });
        _game.Until(() => _isReady.Value);
        return profile;
    }
}
