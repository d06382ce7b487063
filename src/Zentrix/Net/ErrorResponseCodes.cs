namespace Velkor.Zentrix.Net;

public static class ErrorResponseCodes
{
    public const string InvalidTokenCode = "token_invalid";
}
