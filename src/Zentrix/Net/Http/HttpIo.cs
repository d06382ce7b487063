using System.Collections;
using System.Text;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Net.Json;
using static Velkor.Zentrix.Net.Http.SerializationHttpClient;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Builds requests and reads their replies; each request gets a sender of its own.</summary>
public sealed class HttpIo(HttpClient httpClient, Func<IHttpSender> httpDownloaderInstanceCreator)
{
    readonly HttpClient _httpClient = httpClient;
    readonly Func<IHttpSender> _httpDownloaderInstanceCreator = httpDownloaderInstanceCreator;

    public Task<string> PostAndReturnString<TInput>(Parameters<TInput> parameters) =>
        SendAndReturnString(HttpPostRequestBuilder(parameters), ReportProgressTo(parameters));

    public Task<string> GetAndReturnString<TInput>(Parameters<TInput> parameters) =>
        SendAndReturnString(HttpGetRequestBuilder(parameters), ReportProgressTo(parameters));

    public Task<Stream> GetAndReturnStream<TInput>(Parameters<TInput> parameters) =>
        SendAndReturnStream(HttpGetRequestBuilder(parameters), ReportProgressTo(parameters));

    // The server knows no other methods than GET and POST.
    public Task HeadAndReturnVoid<TInput>(Parameters<TInput> parameters) =>
        SendAndReturnVoid(HttpGetRequestBuilder(parameters), ReportProgressTo(parameters));

    public Task PutAndReturnVoid<TInput>(Parameters<TInput> parameters) =>
        SendAndReturnVoid(HttpPostRequestBuilder(parameters), ReportProgressTo(parameters));

    async Task<string> SendAndReturnString(Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progress)
    {
        using var reader = new StreamReader(await SendAndReturnStream(requestMessageBuilder, progress));
        return reader.ReadToEnd();
    }

    async Task<Stream> SendAndReturnStream(Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progress)
    {
        var stream = new MemoryStream();
        await _httpDownloaderInstanceCreator().SendRequestAndDownloadResponseAsync(_httpClient, stream, requestMessageBuilder, progress);
        stream.Position = 0;
        return stream;
    }

    Task SendAndReturnVoid(Func<HttpRequestMessage> requestMessageBuilder, Action<DownloadProgress>? progress) =>
        _httpDownloaderInstanceCreator().SendRequestAsync(_httpClient, requestMessageBuilder, progress);

    static Action<DownloadProgress>? ReportProgressTo<TInput>(Parameters<TInput> parameters) =>
        parameters.progressPercentage is { } percentage ? progress => percentage.Value = progress.progressPercentage : null;

    static Func<HttpRequestMessage> HttpPostRequestBuilder<TInput>(Parameters<TInput> parameters) => () =>
    {
        var message = new HttpRequestMessage(HttpMethod.Post, parameters.url);
        if (parameters.queryData is { } data)
        {
            var body = JsonConverter.SerializeToJson(data, parameters.serializerSettings);
            message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        }
        parameters.configureRequestMessage?.Invoke(message);
        return message;
    };

    static Func<HttpRequestMessage> HttpGetRequestBuilder<TInput>(Parameters<TInput> parameters) => () =>
    {
        var address = new QueryUriBuilder(parameters.url);
        if (parameters.queryData is { } query)
            AddQuery(address, query, parameters.serializerSettings?.ContractResolver ?? JsonSettings.DefaultContractResolver);
        var message = new HttpRequestMessage(HttpMethod.Get, address.Uri);
        parameters.configureRequestMessage?.Invoke(message);
        return message;
    };

    static void AddQuery(QueryUriBuilder address, object query, IContractResolver contractResolver)
    {
        if (query is not IDictionary dictionary)
            throw new NotSupportedException("HttpGetRequestBuilder: Object to parameters is not implemented, use Dictionary instead");
        if (contractResolver is not DefaultContractResolver { NamingStrategy: var naming })
            throw new NotSupportedException("HttpGetRequestBuilder: serializerSettings.ContractResolver must be DefaultContractResolver");
        foreach (DictionaryEntry entry in dictionary)
        {
            ArgumentNullException.ThrowIfNull(entry.Value);
            var name = $"{entry.Key}";
            address.AddQueryParameter(naming?.GetDictionaryKey(name) ?? name, $"{entry.Value}");
        }
    }
}
