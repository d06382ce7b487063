namespace Velkor.Zentrix.Net.Api;

/// <summary>The server understood the call and refused it.</summary>
public sealed class ApiResonseException(string requestUri, ErrorResponseData error)
    : Exception($"Error in API response. Code: {error.code} Message: {error.text} Requested api host: {requestUri}")
{
    public ErrorResponseData Error { get; } = error;
}
