/*
 * Defines the bodies of ProfileApiClient's calls. The classes copy their constructor parameters
 * into get-only properties, so a request can't change once it is built. Those that derive from
 * BaseAuthorizedRequestData go through the authorized calls, while the two records for the
 * password reset stand alone. Renaming a member changes what is sent, and the compiler won't
 * notice.
 */
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Profile.Api;

// What ProfileApiClient sends; the members are named as the server reads them.

sealed class SetVersionRequestData(string platform, string version, string build) : BaseAuthorizedRequestData
{
    public string platform { get; } = platform;
    public string version { get; } = version;
    /// <summary>
    /// Holds the name of the environment and not a number: SetVersion fills it from
    /// app.Environment.
    /// </summary>
    public string build { get; } = build;
}

sealed class SetNameRequestData(string name) : BaseAuthorizedRequestData
{
    public string name { get; } = name;
}

sealed class ChangeAvatarRequestData(string avatar_image) : BaseAuthorizedRequestData
{
    public string avatar_image { get; } = avatar_image;
}

sealed class SetCoreTournamentRequestData(string group) : BaseAuthorizedRequestData
{
    public string group { get; } = group;
}

sealed class AppReviewRequestData(uint star_count, string comment) : BaseAuthorizedRequestData
{
    public uint star_count { get; } = star_count;
    public string comment { get; } = comment;
}

sealed class SignUpRequestData(string email) : BaseAuthorizedRequestData
{
    public string email { get; } = email;
}

sealed class SetEmailCodeRequestData(uint code, string pwd) : BaseAuthorizedRequestData
{
    public uint code { get; } = code;
    /// <summary>
    /// The password is called pwd on this route and in ChangePasswordRequestData, but password in
    /// ResetPasswordRequestData.
    /// </summary>
    public string pwd { get; } = pwd;
}

/// <summary>
/// The old password comes first; both are strings, so swapped arguments would compile.
/// </summary>
sealed class ChangePasswordRequestData(string old_pwd, string pwd) : BaseAuthorizedRequestData
{
    public string old_pwd { get; } = old_pwd;
    public string pwd { get; } = pwd;
}

sealed record SendResetPasswordEmail(string email);

sealed record ResetPasswordRequestData(string email, uint code, string password);

sealed class WithdrawRequestData(double amount, string email) : BaseAuthorizedRequestData
{
    public double amount { get; } = amount;
    public string email { get; } = email;
}

/// <summary>
/// Filled by position in PixWithdrawAsync, where doc_number gets CPF_or_CNPJ.
/// </summary>
sealed class PixWithdrawRequestData(
    string first_name, string last_name, string email, string doc_number, string pix_key, double sum) : BaseAuthorizedRequestData
{
    public string first_name { get; } = first_name;
    public string last_name { get; } = last_name;
    public string email { get; } = email;
    public string doc_number { get; } = doc_number;
    public string pix_key { get; } = pix_key;
    /// <summary>
    /// This route says sum where WithdrawRequestData says amount.
    /// </summary>
    public double sum { get; } = sum;
}
