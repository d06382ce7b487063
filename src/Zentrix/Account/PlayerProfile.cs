using Velkor.Framework.Utilities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>Loads the player's profile, keeps it up to date, and sends the player's changes.</summary>
public sealed partial class PlayerProfile(Session session, Configuration configuration) : BaseDisposable
{
    const double MinutesBetweenUpdates = 1;
    const double SecondsBetweenClaims = 60;

    /// <summary>The next claim starts after this time, even if the current one is still running.</summary>
    const double ClaimTimeoutSeconds = 30;

    IdempotencyKey _bindingKey = new();
    IdempotencyKey _passwordChangeKey = new();
    IdempotencyKey _passwordResetKey = new();
    (string Old, string New)? _unconfirmedChange;
    IDisposable? _updateBalanceTimer;
    PollingTimer? _onDemandUpdates;

    /// <summary>Prizes are claimed one at a time, so that each balance change is reported with its own cause.</summary>
    Task _lastClaim = Task.CompletedTask;

    /// <summary>Number of name and avatar changes, to detect outdated responses.</summary>
    int _changeCount;

    /// <summary>The profile as loaded at sign-in.</summary>
    public ProfileGetResponseData Loaded { get; private set; } = null!;

    public MatchmakingDivision Division => MatchmakingDivision.Find(
        configuration.Global.Value?.AbGroupsConfiguration.DefaultTournamentGroupConfig.MatchmakingDivisions ?? [], session.Player.GamesCount.Value);

    public static Task<ProfileGetResponseData> FetchAsync(ServerConnection server) => server.RequestAsync<ProfileGetResponseData>("profile/info");

    public async Task LoadAsync()
    {
        var profile = Loaded = await WhileAlive(FetchAsync(session.Server));
        await ReadAsync(profile);
        await WhileAlive(Task.WhenAll(SendVersionAsync(), UpdateSessionAsync()));

        session.OpenStorage(profile.CustomProperties);
        Own(App.Clock.Unscaled.Every(MinutesBetweenUpdates * 60, () => _ = Session.TryAsync(UpdateSessionAsync)));
        Own(session.Wallet.Gems.Subscribe(_ => RestartBalanceTimer()));
        // It has no interval: it updates only on demand, and retries failures.
        _onDemandUpdates = Own(new PollingTimer(double.PositiveInfinity, session.IsInMenu, UpdateBalanceAsync));
    }

    /// <summary>Requests an email with a code that binds the account to the address.</summary>
    public Task<Outcome> BindEmailAsync(string email) => TryWithEmailAsync(email, () =>
        WhileAlive(session.Server.RequestAsync("profile/bind-email", new { email })));

    /// <summary>Binds the account to the address that the code was sent to.</summary>
    public Task<Outcome> ConfirmEmailAsync(string email, uint code, string password) => Session.TryAsync(async () =>
    {
        var identity = await WhileAlive(session.Server.RequestAsync<SetEmailCodeResponseData>(
            "profile/confirm-email-bind", new { code, pwd = password }, _bindingKey = _bindingKey.ForRequest((code, password))));
        session.Player.IsEmailConfirmed.Value = true;
        session.Player.Email.Value = email;
        session.RenewToken(identity.Token);
        session.Analytics.AccountRegistration(identity.Id);
        session.Analytics.SetRegistrationDate(App.Clock.UtcNow.UtcDateTime);
    });

    /// <summary>Requests a password reset code by email.</summary>
    public Task<Outcome> RequestPasswordResetAsync(string email) => TryWithEmailAsync(email, () =>
        WhileAlive(session.Server.RequestAnonymouslyAsync("profile/confirm-password-reset", new { email })));

    public Task<Outcome> ResetPasswordAsync(string email, uint code, string password) => password == ""
        ? Task.FromResult(Outcome.Refused)
        : Session.TryAsync(() => WhileAlive(session.Server.RequestAnonymouslyAsync(
            "profile/reset-password", new { email, code, password }, _passwordResetKey = _passwordResetKey.ForRequest((email, code, password)))));

    public async Task<Outcome> ChangePasswordAsync(string oldPassword, string newPassword)
    {
        // A change without a response may have succeeded. In that case, its new password is the current one.
        if (_unconfirmedChange is var (before, after) && (before, after) != (oldPassword, newPassword) && before == oldPassword)
        {
            var earlier = await SendPasswordAsync(before, after);
            if (earlier == Outcome.NoResponse) return earlier;
            if (earlier == Outcome.Success) oldPassword = after;
        }
        return await SendPasswordAsync(oldPassword, newPassword);
    }

    public Task<Outcome> ChangeNameAsync(string name) => ChangeAsync(async () =>
    {
        if (name != session.Player.Name.Value) await WhileAlive(session.Server.RequestAsync("profile/change-name", new { name }));
        session.Player.Name.Value = name;
    });

    public Task<Outcome> ChangeAvatarAsync(string avatar) => ChangeAsync(() => SendAvatarAsync(avatar));

    /// <summary>Applies the balance of a response, then reloads it if the response may be outdated.</summary>
    public async Task ApplyBalanceAsync(BalanceServerData? balance, BalanceChange? change, IdempotencyKey key)
    {
        session.Wallet.Update(balance, change);
        if (key.WasRetried) await Session.TryAsync(UpdateBalanceAsync);
    }

    /// <summary>Reloads the balance and everything else that games and rewards change.</summary>
    public Task UpdateBalanceAsync() => UpdateBalanceAsync(null);

    /// <inheritdoc cref="UpdateBalanceAsync()"/>
    public async Task UpdateBalanceAsync(BalanceChange? change)
    {
        ProfileGetResponseData profile;
        (int, int) updatesBefore;
        do
        {
            updatesBefore = (session.Wallet.UpdateCount, _changeCount);
            profile = await WhileAlive(FetchAsync(session.Server));
        }
        while (updatesBefore != (session.Wallet.UpdateCount, _changeCount));
        session.Wallet.Update(profile.Items.Balance, change);
        ReadUpdates(profile);
    }

    /// <summary>Applies the balance after a claim. Reloads it if the response had none, or if another update came in between.</summary>
    /// <param name="updatesBefore">The wallet's updates before the claim.</param>
    public async Task<Outcome> ApplyClaimAsync(BalanceServerData? balance, BalanceChange? change, int updatesBefore)
    {
        if (balance is null || session.Wallet.UpdateCount != updatesBefore) return await Session.TryAsync(() => UpdateBalanceAsync(change));
        session.Wallet.Update(balance, change);
        return Outcome.Success;
    }

    /// <summary>Claims a prize in the background, retrying until the server responds. Returns null if it refuses.</summary>
    /// <param name="failure">The error to log after each failed attempt.</param>
    public async Task<T?> ClaimPrizeAsync<T>(string path, object request, BalanceChange? change = null, string? failure = null)
        where T : PrizeResponseData
    {
        using var expected = session.Wallet.ExpectPrize();
        var key = new IdempotencyKey();
        T? response = null;
        while (true)
        {
            var claim = ClaimAsync(after: _lastClaim);
            _lastClaim = Task.WhenAny(claim, App.Clock.Unscaled.Delay(ClaimTimeoutSeconds));
            var outcome = await WhileAlive(claim);
            if (outcome != Outcome.Success && failure is not null) Log.Error(failure);
            if (outcome != Outcome.NoResponse) break;
            await WhileAlive(App.Clock.Unscaled.Delay(SecondsBetweenClaims));
        }
        expected.Dispose();
        await WhileAlive(Session.TryAsync(UpdateBalanceAsync));
        return response;

        async Task<Outcome> ClaimAsync(Task after)
        {
            await WhileAlive(after);
            var updatesBefore = session.Wallet.UpdateCount;
            using var report = change is null ? null : session.DeferReports();
            var outcome = await WhileAlive(Session.TryAsync(async () => response = await session.Server.RequestAsync<T>(path, request, key)));
            // Without a response, the claim may still have succeeded; a repeated response may be outdated.
            if (outcome != Outcome.Refused) await WhileAlive(ApplyClaimAsync(key.WasRetried ? null : response?.Balance, change, updatesBefore));
            return outcome;
        }
    }

    protected override void OnDispose() => _updateBalanceTimer?.Dispose();

    static Task<Outcome> TryWithEmailAsync(string email, Func<Task> request) =>
        EmailAddress.IsValid(email) ? Session.TryAsync(request) : Task.FromResult(Outcome.Refused);

    async Task<Outcome> ChangeAsync(Func<Task> change)
    {
        var outcome = await Session.TryAsync(change);
        _changeCount++;
        // The server may have applied the change anyway.
        if (outcome == Outcome.NoResponse) _ = _onDemandUpdates?.UpdateAsync();
        return outcome;
    }

    async Task<Outcome> SendPasswordAsync(string oldPassword, string newPassword)
    {
        var key = _passwordChangeKey = _passwordChangeKey.ForRequest((oldPassword, newPassword));
        var outcome = await Session.TryAsync(async () =>
        {
            // Not wrapped in WhileAlive: the new token must be stored even if this object has been disposed.
            var response = await session.Server.RequestAsync<ChangePasswordResponseData>(
                "profile/change-password", new { old_pwd = oldPassword, pwd = newPassword }, key);
            session.RenewToken(response.Token);
        });
        _unconfirmedChange = outcome == Outcome.NoResponse ? (oldPassword, newPassword) : null;
        return outcome;
    }

    async Task SendAvatarAsync(string avatar)
    {
        await WhileAlive(session.Server.RequestAsync("profile/change-avatar", new { avatar_image = avatar }));
        session.Player.AvatarImage.Value = avatar;
    }

    Task SendVersionAsync()
    {
        var app = new AppMetadata();
        return session.Server.RequestAsync("profile/set-version", new
        {
            platform = app.Platform,
            version = app.Version,
            build = app.Environment.GetStringValue(),
        });
    }

    async Task UpdateSessionAsync() =>
        session.Player.SessionNumber.Value = (await WhileAlive(session.Server.RequestAsync<UpdateSessionResponseData>("profile/update-session"))).SessionId;

    /// <summary>Uses game time, so that polling stops while a game is paused.</summary>
    void RestartBalanceTimer()
    {
        _updateBalanceTimer?.Dispose();
        _updateBalanceTimer = App.Clock.Game.Every(MinutesBetweenUpdates * 60, () => _ = Session.TryAsync(UpdateBalanceAsync));
    }
}
