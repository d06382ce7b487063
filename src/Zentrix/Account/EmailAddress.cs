using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Account;

/// <summary>Which texts are e-mail addresses. The server holds the same rule, so a form lets nothing through that is refused then.</summary>
static partial class EmailAddress
{
    public static bool IsRight(string text) => Rule().IsMatch(text);

    [GeneratedRegex(@"^[A-Za-z0-9_%+-]+(\.[A-Za-z0-9_%+-]+)*@([A-Za-z0-9]([A-Za-z0-9-]*[A-Za-z0-9])?\.)+[A-Za-z]{2,}\z")]
    private static partial Regex Rule();
}
