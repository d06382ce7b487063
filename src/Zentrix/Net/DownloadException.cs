using System.Net;

namespace Velkor.Zentrix.Net;

/// <summary>The server responded with an error status. The name of this type is part of a logged text.</summary>
public sealed class DownloadException(string requestUri, string requestBody, HttpStatusCode responseCode, string responseBody)
    : Exception($"""
        Response code: {(int)responseCode} {responseCode}
        Response body: {SensitiveData.Mask(responseBody)}
        Request host: {requestUri}
        Request body: {SensitiveData.Mask(requestBody)}
        """)
{
    public HttpStatusCode ResponseCode { get; } = responseCode;

    /// <summary>Whether the server's disk is full. The local server uses the player's disk.</summary>
    public bool IsDiskFull => ResponseCode == HttpStatusCode.InsufficientStorage;
}
