using Velkor.Engine.Storage;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

/// <summary>Makes sure that someone is always signed in: the stored player, an email account, or a new guest.</summary>
public sealed class Authentication : BaseDisposable
{
    const string UserIdKey = "USER_ID_KEY";
    const string AuthenticationTokenKey = "AUTHENTICATION_TOKEN_KEY";
    const string RemovedUserIdKey = "REMOVED_USER_ID_KEY";
    const string AccountLost = "ACCOUNT_LOST";

    readonly AppServices _services;
    IdempotencyKey _deletionKey = new();

    // The identity that this device had stored at startup.
    AuthenticationData? _storedIdentity;
    bool _wasDeletionRequested;

    public Authentication(AppServices services)
    {
        _services = services;
        Own(services.Identity.SubscribeToChanges(Store));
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
            _wasDeletionRequested = App.Storage.Secrets.Read(RemovedUserIdKey) == userId;
            App.Storage.Secrets.Delete(RemovedUserIdKey);
            _services.Identity.Value = _storedIdentity = new(userId, token);
            return;
        }

        var guest = await WhileAlive(CreateGuestAsync());
        // Another start has already signed in a player.
        if (_services.Identity.Value is not null) return;
        if (App.Storage.Secrets.AreLost) IsAccountLost = true;
        _services.Wallet.Update(guest.Balance);
        _services.Identity.Value = new(guest.Id, guest.Token);
    }

    /// <summary>Signs in to an account by email, without switching to it; see <see cref="SwitchAccountAsync"/>.</summary>
    public async Task<AuthenticationData> FindAccountByEmailAsync(string email, string password)
    {
        var account = await _services.Server.RequestAnonymouslyAsync<SignInResponseData>(
            "profile/login-by-email", new { login = (string?)null, email, password });
        return new(account.ProfId, account.Token);
    }

    /// <summary>Switches to another account. A guest without an email address is deleted.</summary>
    public async Task SwitchAccountAsync(AuthenticationData account)
    {
        using var loading = _services.ShowLoading();
        EndSession();
        // Store the new account first, in case the program ends after the guest is deleted.
        Store(account);
        var oldUserId = _services.Identity.Value?.UserId;
        if (oldUserId != account.UserId) await TryDeleteGuestAsync();
        _services.Identity.Value = account;
        _services.Analytics.AccountLogin(oldUserId, account.UserId);
        IsAccountLost = false;
        StartOver();
    }

    public void SignOut()
    {
        _services.Identity.Value = null;
        StartOver();
    }

    /// <summary>Deletes the account permanently. Call <see cref="CompleteAccountDeletion"/> once this has succeeded.</summary>
    public Task DeleteAccountAsync()
    {
        // If the response is lost, the next start recognizes the deletion by this value.
        App.Storage.Secrets.Write(RemovedUserIdKey, _services.Identity.Value!.UserId);
        return DeleteAsync();
    }

    /// <summary>Ends the session of a deleted account, and starts again with a new guest.</summary>
    public async void CompleteAccountDeletion()
    {
        ReportDeletion("manual");
        var userId = _services.Identity.Value!.UserId;
        _services.Identity.Value = null;
        EndSession();
        DeleteFiles(userId);
        await _services.Open(new DeletedAccountScreen()).Closed;
        StartOver();
    }

    /// <summary>
    /// Call this when the server rejects the token at startup. If the identity was stored on this device, it is dropped for a new guest.
    /// Returns false for a new identity, because another guest would fail too.
    /// </summary>
    public bool TryForgetStoredIdentity()
    {
        if (_storedIdentity is null || _services.Identity.Value != _storedIdentity) return false;
        if (_wasDeletionRequested)
        {
            CompleteAccountDeletion();
            return true;
        }
        App.Storage.Secrets.BackUp();
        IsAccountLost = true;
        _services.Identity.Value = null;
        return true;
    }

    async Task<SignUpResponseData> CreateGuestAsync()
    {
        while (true)
        {
            try
            {
                return await _services.Server.RequestAnonymouslyAsync<SignUpResponseData>("profile/create");
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
            await _services.AwaitConnectionAsync();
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

    /// <summary>Deletes a guest without an email address, because the player couldn't sign in to it again. Errors are only logged.</summary>
    async Task TryDeleteGuestAsync()
    {
        try
        {
            var profile = await WhileAlive(PlayerProfile.FetchAsync(_services.Server));
            _services.Wallet.Update(profile.Items.Balance);
            if (profile.Validated) return;
            await DeleteAsync();
            DeleteFiles(_services.Identity.Value!.UserId);
            ReportDeletion("auto");
        }
        catch (Exception error)
        {
            Log.Error($"The guest profile stays on the server: {error.Message}");
        }
    }

    Task DeleteAsync()
    {
        _deletionKey = _deletionKey.ForRequest(_services.Identity.Value!.UserId);
        return WhileAlive(_services.Server.RequestAsync("profile/remove", key: _deletionKey));
    }

    /// <summary>Deletes the player's local files. End the session first, because it writes them at its end.</summary>
    static void DeleteFiles(string userId)
    {
        foreach (var file in Directory.GetFiles(App.Storage.DataFolder))
            if (file.EndsWith($"_{userId}", StringComparison.Ordinal) || file.EndsWith($"#{userId}", StringComparison.Ordinal)) AtomicFile.TryDelete(file);
    }

    void ReportDeletion(string type)
    {
        _services.Analytics.SetDeletedUserFlag(true);
        _services.Analytics.DeleteUser(type);
    }
}
