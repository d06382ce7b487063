namespace Velkor.Zentrix.Net.Api;

public static class ErrorResponseCodes
{
    public const string InvalidTokenCode = "token_invalid";
}
