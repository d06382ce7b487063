using Velkor.Engine.Storage;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Account;

/// <summary>Keeps somebody signed in at all times: the stored player, an e-mail account, or a new guest.</summary>
public sealed class Authentication : BaseDisposable
{
    const string UserIdKey = "USER_ID_KEY";
    const string AuthenticationTokenKey = "AUTHENTICATION_TOKEN_KEY";
    const string RemovedUserIdKey = "REMOVED_USER_ID_KEY";
    const string AccountLost = "ACCOUNT_LOST";

    readonly Shell _shell;
    Wish _removal = new();

    // The identity that this device had stored at startup.
    AuthenticationData? _storedIdentity;
    bool _isRemovalAsked;

    public Authentication(Shell shell)
    {
        _shell = shell;
        Own(shell.Identity.SubscribeToChanges(Store));
    }

    /// <summary>Ends the session and starts again for the current identity.</summary>
    public required Action StartOver { get; init; }

    /// <summary>Ends the session without starting another.</summary>
    public required Action EndSession { get; init; }

    /// <summary>This device has lost its account and created a guest; the player hasn't been told yet.</summary>
    public bool IsAccountLost
    {
        get => App.Storage.Preferences.Get(AccountLost, false);
        set
        {
            App.Storage.Preferences.Set(AccountLost, value);
            App.Storage.Preferences.Flush();
        }
    }

    /// <summary>Signs in the stored player, or creates a guest.</summary>
    public async Task SignInAsync()
    {
        var (userId, token) = (App.Storage.Secrets.Read(UserIdKey), App.Storage.Secrets.Read(AuthenticationTokenKey));
        if (!string.IsNullOrEmpty(userId) && !string.IsNullOrEmpty(token))
        {
            _isRemovalAsked = App.Storage.Secrets.Read(RemovedUserIdKey) == userId;
            App.Storage.Secrets.Delete(RemovedUserIdKey);
            _shell.Identity.Value = _storedIdentity = new(userId, token);
            return;
        }

        var guest = await Keep(CreateGuestAsync());
        // A newer start has already signed somebody in.
        if (_shell.Identity.Value is not null) return;
        if (App.Storage.Secrets.AreLost) IsAccountLost = true;
        _shell.Wallet.Update(guest.Balance);
        _shell.Identity.Value = new(guest.Id, guest.Token);
    }

    /// <summary>Signs in to an account by e-mail, without switching to it; see <see cref="ChangeToAsync"/>.</summary>
    public async Task<AuthenticationData> FindAsync(string email, string password)
    {
        var account = await _shell.Server.AskOpenlyAsync<SignInResponseData>(
            "profile/login-by-email", new { login = (string?)null, email, password });
        return new(account.ProfId, account.Token);
    }

    /// <summary>Switches to another account. A guest without an e-mail address is removed.</summary>
    public async Task ChangeToAsync(AuthenticationData account)
    {
        using var loading = _shell.ShowLoading();
        EndSession();
        // Store the new account first, in case the program ends after the guest is removed.
        Store(account);
        var oldUserId = _shell.Identity.Value?.UserId;
        if (oldUserId != account.UserId) await TryDeletePreviousUserAsync();
        _shell.Identity.Value = account;
        _shell.Analytics.AccountLogin(oldUserId, account.UserId);
        IsAccountLost = false;
        StartOver();
    }

    public void SignOut()
    {
        _shell.Identity.Value = null;
        StartOver();
    }

    /// <summary>Removes the account permanently. Call <see cref="SayGoodbye"/> afterwards.</summary>
    public Task RemoveAccountAsync()
    {
        // If the response is lost, the next start recognises the removal by this value.
        App.Storage.Secrets.Write(RemovedUserIdKey, _shell.Identity.Value!.UserId);
        return RemoveAsync();
    }

    /// <summary>Ends the session of a removed account, and starts again with a new guest.</summary>
    public async void SayGoodbye()
    {
        ReportDeletion("manual");
        var userId = _shell.Identity.Value!.UserId;
        _shell.Identity.Value = null;
        EndSession();
        DeleteFiles(userId);
        await _shell.Open(new DeletedAccountScreen()).Closed;
        StartOver();
    }

    /// <summary>
    /// Call this when the server rejects the token at startup. If the identity was stored on this device, it is dropped for a new guest.
    /// Returns false for a new identity, because another guest would fail too.
    /// </summary>
    public bool TryForgetStoredIdentity()
    {
        if (_storedIdentity is null || _shell.Identity.Value != _storedIdentity) return false;
        if (_isRemovalAsked)
        {
            SayGoodbye();
            return true;
        }
        App.Storage.Secrets.KeepAside();
        IsAccountLost = true;
        _shell.Identity.Value = null;
        return true;
    }

    async Task<SignUpResponseData> CreateGuestAsync()
    {
        while (true)
        {
            try
            {
                return await _shell.Server.AskOpenlyAsync<SignUpResponseData>("profile/create");
            }
            catch (Exception)
            {
                // Already logged by ServerConnection.
            }
            await _shell.AwaitConnectionAsync();
        }
    }

    void Store(AuthenticationData? identity)
    {
        if (identity is null)
        {
            App.Storage.Secrets.Delete(UserIdKey);
            App.Storage.Secrets.Delete(AuthenticationTokenKey);
        }
        else if (identity != _storedIdentity)
        {
            App.Storage.Secrets.Write(UserIdKey, identity.UserId);
            App.Storage.Secrets.Write(AuthenticationTokenKey, identity.Token);
        }
    }

    /// <summary>Removes a guest without an e-mail address, because nobody could sign in to it again. Errors are only logged.</summary>
    async Task TryDeletePreviousUserAsync()
    {
        try
        {
            var profile = await Keep(PlayerProfile.FetchAsync(_shell.Server));
            _shell.Wallet.Update(profile.Items.Balance);
            if (profile.Validated) return;
            await RemoveAsync();
            DeleteFiles(_shell.Identity.Value!.UserId);
            ReportDeletion("auto");
        }
        catch (Exception error)
        {
            Log.Error($"The guest profile stays on the server: {error.Message}");
        }
    }

    Task RemoveAsync()
    {
        _removal = _removal.For(_shell.Identity.Value!.UserId);
        return Keep(_shell.Server.AskAsync("profile/remove", wish: _removal));
    }

    /// <summary>Deletes the player's local files. End the session first, because it writes them at its end.</summary>
    static void DeleteFiles(string userId)
    {
        foreach (var file in Directory.GetFiles(App.Storage.DataFolder))
            if (file.EndsWith($"_{userId}", StringComparison.Ordinal) || file.EndsWith($"#{userId}", StringComparison.Ordinal)) WholeFile.TryDelete(file);
    }

    void ReportDeletion(string type)
    {
        _shell.Analytics.SetDeletedUserFlag(true);
        _shell.Analytics.DeleteUser(type);
    }
}
