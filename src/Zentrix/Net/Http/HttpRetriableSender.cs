using System.Net;
using Velkor.Framework.Async;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Tries again, after a pause, what failed on the way or within the server; a refused request isn't repeated.</summary>
public sealed class HttpRetriableSender(HttpSender httpSender, int maxRetries, int waitIntervalSeconds) : IHttpSender
{
    readonly HttpSender _httpSender = httpSender;
    readonly int _maxRetries = maxRetries;
    readonly int _waitIntervalSeconds = waitIntervalSeconds;

    public Task SendRequestAsync(HttpClient httpClient, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null) =>
        RetryLoop(() => _httpSender.SendRequestAsync(httpClient, requestMessageBuilder, progressChanged));

    public Task SendRequestAndDownloadResponseAsync(
        HttpClient httpClient, Stream destinationStream, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null) =>
        RetryLoop(() => _httpSender.SendRequestAndDownloadResponseAsync(httpClient, destinationStream, requestMessageBuilder, progressChanged));

    async Task RetryLoop(Func<Task> senderTaskHandler)
    {
        for (var retriesLeft = _maxRetries - 1; ; retriesLeft--)
        {
            try
            {
                await senderTaskHandler();
                return;
            }
            catch (Exception failure) when (retriesLeft <= 0 || IsFinal(failure))
            {
                Debug.LogError($"Max retry count exceeded, last reason: {failure}");
                throw;
            }
            catch
            {
                await App.Clock.Unscaled.Delay(_waitIntervalSeconds);
            }
        }
    }

    static bool IsFinal(Exception failure) =>
        failure is DownloadException { ResponseCode: < HttpStatusCode.InternalServerError or > (HttpStatusCode)599 };
}
