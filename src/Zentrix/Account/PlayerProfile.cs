using Velkor.Framework.Utilities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Account;

/// <summary>Loads the player's profile, keeps it current, and changes what the player wants changed.</summary>
public sealed partial class PlayerProfile(Session session, Configuration configuration) : BaseDisposable
{
    const double MinutesBetweenUpdates = 1;
    const double SecondsBetweenClaims = 60;

    /// <summary>In seconds. A claim that takes longer keeps no other prize waiting.</summary>
    const double PatienceWithClaims = 30;

    Wish _binding = new();
    Wish _passwordChange = new();
    Wish _passwordReset = new();
    (string Old, string New)? _unansweredChange;
    IDisposable? _updateBalanceTimer;
    UpdateTimer? _updates;

    /// <summary>Prizes are claimed one after the other, so that each is reported with what it alone has brought.</summary>
    Task _lastClaim = Task.CompletedTask;

    /// <summary>How often the player has changed their name or face.</summary>
    int _changes;

    /// <summary>What the server said when the player came. Features take from it what is theirs.</summary>
    public ProfileGetResponseData Loaded { get; private set; } = null!;

    /// <summary>Whom the player meets, by the games played.</summary>
    public MatchmakingDivision Division => MatchmakingDivision.Find(
        configuration.Global.Value?.AbGroupsConfiguration.DefaultTournamentGroupConfig.MatchmakingDivisions ?? [], session.Player.GamesCount.Value);

    /// <summary>What the server knows by now about whoever is signed in.</summary>
    public static Task<ProfileGetResponseData> FetchAsync(ServerConnection server) => server.AskAsync<ProfileGetResponseData>("profile/info");

    public async Task LoadAsync()
    {
        var profile = Loaded = await Keep(FetchAsync(session.Server));
        await ReadAsync(profile);
        await Keep(Task.WhenAll(SendVersionAsync(), UpdateSessionAsync()));

        session.OpenStorage(profile.CustomProperties);
        Own(App.Clock.Unscaled.Every(MinutesBetweenUpdates * 60, () => _ = Session.TryAsync(UpdateSessionAsync)));
        Own(session.Wallet.Gems.Subscribe(_ => RestartBalanceTimer()));
        // None comes by itself, but one that fails is tried again.
        _updates = Own(new UpdateTimer(double.PositiveInfinity, session.IsInMenu, UpdateBalanceAsync));
    }

    /// <summary>Asks for a mail with a code that binds the account to the address.</summary>
    public Task<Outcome> BindEmailAsync(string email) => ForAddress(email, () =>
        Keep(session.Server.AskAsync("profile/bind-email", new { email })));

    /// <summary>Binds the account to the address that the code was mailed to.</summary>
    public Task<Outcome> ConfirmEmailAsync(string email, uint code, string password) => Session.TryAsync(async () =>
    {
        var identity = await Keep(session.Server.AskAsync<SetEmailCodeResponseData>(
            "profile/confirm-email-bind", new { code, pwd = password }, _binding = _binding.For((code, password))));
        session.Player.EmailValidated.Value = true;
        session.Player.Email.Value = email;
        session.RenewToken(identity.Token);
        session.Analytics.AccountRegistration(identity.Id);
        session.Analytics.SetRegistrationDate(App.Clock.UtcNow.UtcDateTime);
    });

    /// <summary>Asks for a mail with a code that allows a new password.</summary>
    public Task<Outcome> ForgetPasswordAsync(string email) => ForAddress(email, () =>
        Keep(session.Server.AskOpenlyAsync("profile/confirm-password-reset", new { email })));

    public Task<Outcome> ResetPasswordAsync(string email, uint code, string password) => password == ""
        ? Task.FromResult(Outcome.Refused)
        : Session.TryAsync(() => Keep(session.Server.AskOpenlyAsync(
            "profile/reset-password", new { email, code, password }, _passwordReset = _passwordReset.For((email, code, password)))));

    public async Task<Outcome> ChangePasswordAsync(string oldPassword, string newPassword)
    {
        // A change without an answer may have been made, and then the player's old password is the one from there.
        if (_unansweredChange is var (before, after) && (before, after) != (oldPassword, newPassword) && before == oldPassword)
        {
            var earlier = await SendPasswordAsync(before, after);
            if (earlier == Outcome.NoAnswer) return earlier;
            if (earlier == Outcome.Success) oldPassword = after;
        }
        return await SendPasswordAsync(oldPassword, newPassword);
    }

    public Task<Outcome> ChangeNameAsync(string name) => ChangeAsync(async () =>
    {
        if (name != session.Player.Name.Value) await Keep(session.Server.AskAsync("profile/change-name", new { name }));
        session.Player.Name.Value = name;
    });

    public Task<Outcome> ChangeAvatarAsync(string avatar) => ChangeAsync(() => SendAvatarAsync(avatar));

    /// <summary>Shows the balance that came with an answer, or the present one when it may be out of date.</summary>
    public async Task TakeBalanceAsync(BalanceServerData? balance, BalanceChange? change, Wish wish)
    {
        session.Wallet.Update(balance, change);
        if (wish.IsRepeated) await Session.TryAsync(UpdateBalanceAsync);
    }

    /// <summary>Fetches what games and rewards change.</summary>
    public Task UpdateBalanceAsync() => UpdateBalanceAsync(null);

    /// <inheritdoc cref="UpdateBalanceAsync()"/>
    public async Task UpdateBalanceAsync(BalanceChange? change)
    {
        ProfileGetResponseData profile;
        (int, int) known;
        do
        {
            known = (session.Wallet.Updates, _changes);
            profile = await Keep(FetchAsync(session.Server));
        }
        while (known != (session.Wallet.Updates, _changes));
        session.Wallet.Update(profile.Items.Balance, change);
        ReadItems(profile);
    }

    /// <summary>Shows what a claim has brought: the balance that came with its answer, or the present one if there is none or another came since.</summary>
    /// <param name="known">The wallet's updates before the claim.</param>
    public async Task<Outcome> TakeClaimedAsync(BalanceServerData? balance, BalanceChange? change, int known)
    {
        if (balance is null || session.Wallet.Updates != known) return await Session.TryAsync(() => UpdateBalanceAsync(change));
        session.Wallet.Update(balance, change);
        return Outcome.Success;
    }

    /// <summary>Claims a prize that nobody waits for, until the server has answered. Empty when it refuses.</summary>
    /// <param name="failure">Says in the log, after each try that fails, whose prize it was.</param>
    public async Task<T?> ClaimPrizeAsync<T>(string path, object request, BalanceChange? change = null, string? failure = null)
        where T : PrizeResponseData
    {
        using var expected = session.Wallet.Expect();
        var wish = new Wish();
        T? answer = null;
        while (true)
        {
            var claim = ClaimAsync(after: _lastClaim);
            _lastClaim = Task.WhenAny(claim, App.Clock.Unscaled.Delay(PatienceWithClaims));
            var outcome = await Keep(claim);
            if (outcome != Outcome.Success && failure is not null) Log.Error(failure);
            if (outcome != Outcome.NoAnswer) break;
            await Keep(App.Clock.Unscaled.Delay(SecondsBetweenClaims));
        }
        expected.Dispose();
        await Keep(Session.TryAsync(UpdateBalanceAsync));
        return answer;

        async Task<Outcome> ClaimAsync(Task after)
        {
            await Keep(after);
            var known = session.Wallet.Updates;
            using var report = change is null ? null : session.AwaitReport();
            var outcome = await Keep(Session.TryAsync(async () => answer = await session.Server.AskAsync<T>(path, request, wish)));
            // Without an answer the player may have it all the same, and a late one may be out of date.
            if (outcome != Outcome.Refused) await Keep(TakeClaimedAsync(wish.IsRepeated ? null : answer?.Balance, change, known));
            return outcome;
        }
    }

    protected override void OnDispose() => _updateBalanceTimer?.Dispose();

    static Task<Outcome> ForAddress(string email, Func<Task> request) =>
        EmailAddress.IsRight(email) ? Session.TryAsync(request) : Task.FromResult(Outcome.Refused);

    async Task<Outcome> ChangeAsync(Func<Task> change)
    {
        var outcome = await Session.TryAsync(change);
        _changes++;
        // The server may have done it all the same.
        if (outcome == Outcome.NoAnswer) _ = _updates?.UpdateAsync();
        return outcome;
    }

    async Task<Outcome> SendPasswordAsync(string oldPassword, string newPassword)
    {
        var wish = _passwordChange = _passwordChange.For((oldPassword, newPassword));
        var outcome = await Session.TryAsync(async () =>
        {
            // Not kept: the new token counts even if this object has gone meanwhile.
            var answer = await session.Server.AskAsync<ChangePasswordResponseData>(
                "profile/change-password", new { old_pwd = oldPassword, pwd = newPassword }, wish);
            session.RenewToken(answer.Token);
        });
        _unansweredChange = outcome == Outcome.NoAnswer ? (oldPassword, newPassword) : null;
        return outcome;
    }

    async Task SendAvatarAsync(string avatar)
    {
        await Keep(session.Server.AskAsync("profile/change-avatar", new { avatar_image = avatar }));
        session.Player.AvatarImage.Value = avatar;
    }

    Task SendVersionAsync()
    {
        var app = new AppMetadata();
        return session.Server.AskAsync("profile/set-version", new
        {
            platform = app.Platform,
            version = app.Version,
            build = app.Environment.GetStringValue(),
        });
    }

    async Task UpdateSessionAsync() =>
        session.Player.SessionNum.Value = (await Keep(session.Server.AskAsync<UpdateSessionResponseData>("profile/update-session"))).SessionId;

    /// <summary>On game time: nothing is asked while a game is paused.</summary>
    void RestartBalanceTimer()
    {
        _updateBalanceTimer?.Dispose();
        _updateBalanceTimer = App.Clock.Game.Every(MinutesBetweenUpdates * 60, () => _ = Session.TryAsync(UpdateBalanceAsync));
    }
}
