using System.Buffers;
using Velkor.Framework.Async;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Sends a request once. It carries one request at a time.</summary>
public sealed class HttpSender : IHttpSender
{
    const int BUFFER_SIZE = 65536;
    const int ReadsPerReport = 10;

    Action<DownloadProgress>? _progressChanged;

    public Task SendRequestAsync(HttpClient httpClient, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null) =>
        SendRequestInternalAsync(httpClient, null, requestMessageBuilder, progressChanged);

    public async Task SendRequestAndDownloadResponseAsync(
        HttpClient httpClient, Stream responseStream, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged = null)
    {
        ArgumentNullException.ThrowIfNull(responseStream);
        await SendRequestInternalAsync(httpClient, responseStream, requestMessageBuilder, progressChanged);
    }

    async Task SendRequestInternalAsync(
        HttpClient httpClient, Stream? destinationStream, Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progressChanged)
    {
        ArgumentNullException.ThrowIfNull(httpClient);
        ArgumentNullException.ThrowIfNull(requestMessageBuilder);
        _progressChanged = progressChanged;

        using var request = requestMessageBuilder();
        // The client itself stops counting at the headers; a body that stalls has to end too.
        using var timeout = new CancellationTokenSource(httpClient.Timeout);
        try
        {
            using var response = await httpClient.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
            if (!response.IsSuccessStatusCode) throw await FailureAsync(request, response, timeout.Token);
            if (destinationStream is not null) await DownloadAsync(response, destinationStream, timeout.Token);
            else progressChanged?.Invoke(new(0, 0, 100));
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{request.RequestUri} gave no whole answer within {httpClient.Timeout.TotalSeconds} seconds");
        }
    }

    async Task<DownloadException> FailureAsync(HttpRequestMessage request, HttpResponseMessage response, CancellationToken cancel)
    {
        using var body = new MemoryStream();
        await DownloadAsync(response, body, cancel);
        body.Position = 0;
        var requestText = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancel);
        return new($"{request.RequestUri}", requestText, response.StatusCode, new StreamReader(body).ReadToEnd());
    }

    async Task DownloadAsync(HttpResponseMessage response, Stream destinationStream, CancellationToken cancel)
    {
        destinationStream.SetLength(0);
        await using var contentStream = await response.Content.ReadAsStreamAsync(cancel);
        await ProcessContentStream(response.Content.Headers.ContentLength ?? 0, contentStream, destinationStream, cancel);
    }

    async Task ProcessContentStream(long totalDownloadSize, Stream contentStream, Stream destinationStream, CancellationToken cancel)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(BUFFER_SIZE);
        try
        {
            var totalBytesRead = 0L;
            for (var reads = 1; await contentStream.ReadAsync(buffer, cancel).ConfigureAwait(false) is > 0 and var bytesRead; reads++)
            {
                await destinationStream.WriteAsync(buffer.AsMemory(0, bytesRead), cancel).ConfigureAwait(false);
                totalBytesRead += bytesRead;
                if (reads % ReadsPerReport == 0) ReportProgress(totalDownloadSize, totalBytesRead);
            }
            ReportProgress(totalDownloadSize, totalBytesRead);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    void ReportProgress(long totalDownloadSize, long totalBytesRead)
    {
        var percentage = totalDownloadSize > 0 ? (int)((double)totalBytesRead / totalDownloadSize * 100) : 100;
        AwaiterExtensions.TryInvokeOnMainThreadOrSchedule(_progressChanged, new DownloadProgress(totalDownloadSize, totalBytesRead, percentage));
    }
}
