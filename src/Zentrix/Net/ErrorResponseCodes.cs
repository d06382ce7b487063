namespace Velkor.Zentrix.Net;

public static class ErrorResponseCodes
{
    public const string InvalidToken = "token_invalid";
    public const string TooManyTries = "too_many_tries";
    public const string TooManyCodes = "too_many_codes";
    public const string HasEmail = "email_bound";
}
