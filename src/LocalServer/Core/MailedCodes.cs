using System.Security.Cryptography;

namespace LocalServer.Core;

/// <summary>The codes that prove an e-mail address. No mail is sent: they appear in the server's log.</summary>
sealed class MailedCodes(Action<string> log, TimeProvider time)
{
    const int GuessesAllowed = 5;
    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(15);

    readonly Dictionary<string, Sent> _sent = [];

    /// <summary>Sends a code for a purpose, which replaces an earlier one for the same.</summary>
    public void Send(string purpose, string email)
    {
        var code = (uint)RandomNumberGenerator.GetInt32(100_000, 1_000_000);
        _sent[purpose] = new(email, code, time.GetUtcNow() + Lifetime);
        log($"Mail to {email}: your code is {code}");
    }

    /// <summary>Uses the code up and answers the address it was sent to.</summary>
    public string Redeem(string purpose, uint code)
    {
        if (!_sent.TryGetValue(purpose, out var sent) || sent.Expires < time.GetUtcNow()
            || ++sent.Guesses > GuessesAllowed || sent.Code != code)
            throw new Refusal("code_wrong", "This code is wrong or has expired.");
        _sent.Remove(purpose);
        return sent.Email;
    }

    sealed record Sent(string Email, uint Code, DateTimeOffset Expires)
    {
        public int Guesses { get; set; }
    }
}
