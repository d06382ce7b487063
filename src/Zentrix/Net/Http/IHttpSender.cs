namespace Velkor.Zentrix.Net.Http;

/// <summary>Sends one request; the builder makes a fresh message for each attempt.</summary>
public interface IHttpSender
{
    /// <summary>Leaves the body of the reply unread.</summary>
    Task SendRequestAsync(HttpClient httpClient, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null);

    /// <summary>Replaces what the stream holds by the body of the reply.</summary>
    Task SendRequestAndDownloadResponseAsync(
        HttpClient httpClient, Stream responseStream, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null);
}
