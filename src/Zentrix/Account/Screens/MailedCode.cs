using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Remembers the address that a code was sent to, so that the player can continue after a restart.</summary>
sealed class MailedCode
{
    // In seconds. The term "Account.CodeSent" tells players this time.
    const long Lifetime = 15 * 60;

    readonly IKeyValueStorage _storage;
    readonly string _isSentKey;
    readonly string _addressKey;

    MailedCode(IKeyValueStorage storage, string isSentKey, string addressKey) =>
        (_storage, _isSentKey, _addressKey) = (storage, isSentKey, addressKey);

    string SentAtKey => $"{_isSentKey}_AT";

    public static MailedCode ForBinding(IKeyValueStorage storage) => new(storage, "EMAIL_ENTERED", "SIGN_UP_EMAIL");

    public static MailedCode ForReset(IKeyValueStorage storage) => new(storage, "RESET_PASSWORD_EMAIL_ENTERED", "RESET_PASSWORD_EMAIL");

    public void Remember(string address)
    {
        _storage.Save(_addressKey, address);
        _storage.Save(SentAtKey, App.Clock.UtcNow.ToUnixTimeSeconds());
        _storage.Save(_isSentKey, true);
    }

    public void Forget()
    {
        _storage.Save(_isSentKey, false);
        _storage.Save(_addressKey, "");
    }

    /// <summary>
    /// Returns the address once, and forgets it, so that the player can enter another one the next time. Returns null if there is no valid
    /// code.
    /// </summary>
    public string? Take()
    {
        if (!_storage.Load(_isSentKey, false)) return null;
        var address = _storage.Load(_addressKey, "");
        var isValid = App.Clock.UtcNow.ToUnixTimeSeconds() - _storage.Load(SentAtKey, 0L) < Lifetime;
        Forget();
        return isValid ? address : null;
    }
}
