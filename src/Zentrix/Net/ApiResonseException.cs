namespace Velkor.Zentrix.Net;

/// <summary>The server refused the request, or its response was empty or incomplete.</summary>
// Error reports are searched by this name, so the typo stays.
public sealed class ApiResonseException(string requestUri, ErrorResponseData error)
    : Exception($"Error in API response. Code: {error.Code} Message: {error.Text} Requested api host: {requestUri}")
{
    public ErrorResponseData Error { get; } = error;

    /// <summary>False if the response was empty or incomplete. A retry may help then.</summary>
    public bool IsRefusal => Error.Code is not null;
}
