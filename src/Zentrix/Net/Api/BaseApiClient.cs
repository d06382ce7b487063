using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Net.Http;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net.Api;

/// <summary>The base of all clients of the game server: a feature's client has one short method for each endpoint.</summary>
public abstract class BaseApiClient : BaseDisposable
{
    const int HTTP_SEND_RETRY_COUNT = 3;
    const int HTTP_SEND_RETRY_DELAY_SECONDS = 5;
    const int TimeoutSeconds = 30;

    static readonly ISerializationHttpClient _httpClient = CreateClient();

    readonly BaseApiCtx _ctx;

    protected BaseApiClient(BaseApiCtx ctx)
    {
        if (string.IsNullOrWhiteSpace(ctx.ApiUrl)) throw new ArgumentNullException(nameof(ctx.ApiUrl));
        _ctx = ctx;
    }

    /// <summary>Fails with an <see cref="ApiResonseException"/> when the server refuses.</summary>
    protected async Task<TOutput> PostAndDeserializeToAsync<TInput, TOutput>(
        string path, TInput? requestData, bool isBlockInput = false, IdempotencyKey? key = null)
    {
        var source = $"{this} ({nameof(BaseApiClient)})";
        if (isBlockInput) _ctx.InputBlockerService?.Increase(source);
        try
        {
            var requestUrl = _ctx.ApiUrl + path;
            var keyValue = key?.For(requestData) ?? IdempotencyKey.NewValue();
            var response = new ApiResponseData<TOutput>();
            await _httpClient.PostAndDeserializeTo(response, new SerializationHttpClient.Parameters<TInput>
            {
                url = requestUrl,
                queryData = requestData,
                serializerSettings = JsonSettings.SnakeCaseSerializerSettings,
                deserializerSettings = JsonSettings.SnakeCaseSerializerSettings,
                configureRequestMessage = message => message.Headers.Add("Idempotency-Key", keyValue),
            });
            if (response.IsAnswer) key?.Answered(keyValue);
            return response.success ? response.result : throw new ApiResonseException(requestUrl, response.error);
        }
        catch (Exception failure)
        {
            Debug.LogException(failure);
            throw;
        }
        finally
        {
            if (isBlockInput) _ctx.InputBlockerService?.Decrease(source);
        }
    }

    protected Task<TOutput> PostAndDeserializeToAsync<TOutput>(string path) => PostAndDeserializeToAsync<object, TOutput>(path, null);

    protected Task PostAsync<TInput>(string path, TInput requestData, bool isBlockInput = false, IdempotencyKey? key = null) =>
        PostAndDeserializeToAsync<TInput, object>(path, requestData, isBlockInput, key);

    static SerializationHttpClient CreateClient()
    {
        var httpClient = Connections.NewClient(TimeoutSeconds);
        httpClient.DefaultRequestHeaders.UserAgent.ParseAdd($"brisolatek-zentrix-v{new AppMetadata().Version}");
        return new(new HttpIo(httpClient, () => new HttpRetriableSender(new HttpSender(), HTTP_SEND_RETRY_COUNT, HTTP_SEND_RETRY_DELAY_SECONDS)));
    }

    /// <summary>A place to log requests from, for developers.</summary>
    sealed class LoggingHandler(HttpMessageHandler innerHandler) : DelegatingHandler(innerHandler);
}
