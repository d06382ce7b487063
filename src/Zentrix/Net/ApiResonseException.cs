namespace Velkor.Zentrix.Net;

/// <summary>The server refused the call, or its reply was empty.</summary>
// Error reports know it by this name, so the missing letter stays missing.
public sealed class ApiResonseException(string requestUri, ErrorResponseData error)
    : Exception($"Error in API response. Code: {error.Code} Message: {error.Text} Requested api host: {requestUri}")
{
    public ErrorResponseData Error { get; } = error;

    /// <summary>False when the reply was empty, and asking again may help.</summary>
    public bool IsRefusal => Error.Code is not null;
}
