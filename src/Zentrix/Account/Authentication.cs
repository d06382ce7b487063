using Velkor.Engine.Storage;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Account;

/// <summary>
/// Sees to it that somebody is always signed in: the player whom this device knows, an e-mail account, or else a new guest.
/// </summary>
public sealed class Authentication : BaseDisposable
{
    const string UserIdKey = "USER_ID_KEY";
    const string AuthenticationTokenKey = "AUTHENTICATION_TOKEN_KEY";
    const string RemovedUserIdKey = "REMOVED_USER_ID_KEY";
    const string AccountLost = "ACCOUNT_LOST";

    readonly Shell _shell;
    Wish _removal = new();

    // As this device had it at the start.
    AuthenticationData? _storedIdentity;
    bool _isRemovalAsked;

    public Authentication(Shell shell)
    {
        _shell = shell;
        Own(shell.Identity.SubscribeToChanges(Store));
    }

    /// <summary>Ends everything that belongs to the last player, and starts over for whoever is signed in by now.</summary>
    public required Action StartOver { get; init; }

    /// <summary>Ends what belongs to a player who is gone, before anybody else is there.</summary>
    public required Action EndSession { get; init; }

    /// <summary>The present guest is only here because this device isn't signed in any more, and hasn't been told so yet.</summary>
    public bool IsAccountLost
    {
        get => App.Storage.Preferences.Get(AccountLost, false);
        set
        {
            App.Storage.Preferences.Set(AccountLost, value);
            App.Storage.Preferences.Flush();
        }
    }

    /// <summary>The player whom this device knows, or a new guest.</summary>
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
        // The start that asked was given up, and the next one has signed somebody in.
        if (_shell.Identity.Value is not null) return;
        if (App.Storage.Secrets.AreLost) IsAccountLost = true;
        _shell.Wallet.Update(guest.Balance);
        _shell.Identity.Value = new(guest.Id, guest.Token);
    }

    /// <summary>The account with this address and password. Nothing changes before <see cref="ChangeToAsync"/>.</summary>
    public async Task<AuthenticationData> FindAsync(string email, string password)
    {
        var account = await _shell.Server.AskOpenlyAsync<SignInResponseData>(
            "profile/login-by-email", new { login = (string?)null, email, password });
        return new(account.ProfId, account.Token);
    }

    /// <summary>Lets an account take the place of the present player; a guest without an e-mail address is removed.</summary>
    public async Task ChangeToAsync(AuthenticationData account)
    {
        using var loading = _shell.ShowLoading();
        EndSession();
        // The guest may be gone already if the program ends here.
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

    /// <summary>Removes the account for good; then it is time to <see cref="SayGoodbye"/>.</summary>
    public Task RemoveAccountAsync()
    {
        // If the answer is lost, the next start finds out.
        App.Storage.Secrets.Write(RemovedUserIdKey, _shell.Identity.Value!.UserId);
        return RemoveAsync();
    }

    /// <summary>The player's account is removed, and somebody new begins.</summary>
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
    /// For when the first calls of a start are refused because the server doesn't know the player. An identity that this
    /// device had gives way to a new guest; the answer is false for any other, since a new guest would fare no better.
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
                // The connection has logged it.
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

    /// <summary>Nobody could ever come back to a guest without an e-mail address. It is no harm if one stays.</summary>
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

    /// <summary>What this device keeps of a player who can't come back. The session writes it at its end, so that comes first.</summary>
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
