using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Account;

/// <summary>Validates email addresses with the same pattern as the server.</summary>
static partial class EmailAddress
{
    public static bool IsValid(string text) => Rule().IsMatch(text);

    [GeneratedRegex(@"^[A-Za-z0-9_%+-]+(\.[A-Za-z0-9_%+-]+)*@([A-Za-z0-9]([A-Za-z0-9-]*[A-Za-z0-9])?\.)+[A-Za-z]{2,}\z")]
    private static partial Regex Rule();
}
