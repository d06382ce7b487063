using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Net;

/// <summary>Masks secrets and personal data in logged requests and responses.</summary>
static class SensitiveData
{
    static readonly string[] Names =
    [
        "token", "password", "pwd", "old_pwd", "purchase_token", "recipe", "push_id",
        "login", "email", "name", "first_name", "last_name", "doc_number", "pix_key",
        "latitude", "longitude",
        // The stored properties of the player, as JSON within JSON.
        "value",
    ];

    // The text may be truncated, contain JSON within a string, or not be JSON at all. When in doubt, too much is masked.
    static readonly Regex Member = new(
        $$"""("(?:{{string.Join('|', Names)}})\\*"\s*:\s*)(?:\\*"(?:\\.|[^"\\])*"?|[^\s,\]}]+)""", RegexOptions.IgnoreCase);

    // Email codes are numbers and get masked; error codes are words and stay readable.
    static readonly Regex MailedCode = new("""("code\\*"\s*:\s*)\\*"?\d+\b\\*"?""", RegexOptions.IgnoreCase);

    public static string Mask(string text) => MailedCode.Replace(Member.Replace(text, "$1***"), "$1***");
}
