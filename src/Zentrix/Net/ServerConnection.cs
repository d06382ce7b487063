using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net;

/// <summary>Sends requests to the game server, with timeouts and retries. Failures throw an exception.</summary>
/// <param name="apiUrl">Ends with "/", because the path of each endpoint is appended to it.</param>
public sealed class ServerConnection(string apiUrl, Func<AuthenticationData?> getIdentity)
{
    const int Attempts = 3;
    const int SecondsBetweenAttempts = 5;

    static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(3);
    static readonly HttpClient HttpClient = HttpClients.NewClient($"brisolatek-zentrix-v{new AppMetadata().Version}");
    static readonly JsonSerializer Serializer = JsonSerializer.Create(JsonSettings.SnakeCaseSerializerSettings);

    /// <summary>The requests that failed or were refused the last time, as hashes, because requests may contain passwords.</summary>
    readonly HashSet<int> _failedRequests = [];

    /// <summary>The server rejected the player's token.</summary>
    public event Action? TokenRejected;

    /// <summary>A request that had failed before has succeeded.</summary>
    public event Action? Recovered;

    /// <summary>Timeout of the first attempt, including the response body. Each retry adds the same amount.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Sends a request as the signed-in player. Throws an <see cref="ApiResonseException"/> if the server refuses it.</summary>
    public async Task<T> RequestAsync<T>(string path, object? request = null, IdempotencyKey? key = null) =>
        (await SendAsync<ApiResponseData<T>>(path, AddIdentity(request), key)).Result!;

    /// <inheritdoc cref="RequestAsync{T}"/>
    public Task RequestAsync(string path, object? request = null, IdempotencyKey? key = null) => SendAsync<ApiResponseData>(path, AddIdentity(request), key);

    /// <summary>Sends a request without authentication.</summary>
    public async Task<T> RequestAnonymouslyAsync<T>(string path, object? request = null, IdempotencyKey? key = null) =>
        (await SendAsync<ApiResponseData<T>>(path, ToJson(request), key)).Result!;

    /// <inheritdoc cref="RequestAnonymouslyAsync{T}"/>
    public Task RequestAnonymouslyAsync(string path, object? request = null, IdempotencyKey? key = null) =>
        SendAsync<ApiResponseData>(path, ToJson(request), key);

    /// <summary>Whether the server responds at all.</summary>
    public async Task<bool> IsReachableAsync()
    {
        try
        {
            using var timeout = new CancellationTokenSource(PingTimeout);
            using var response = await HttpClient.GetAsync(new Uri(new Uri(apiUrl), "/healthcheck"), timeout.Token);
            return true;
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Whether the error is temporary (a network or server error), so that a retry may help.</summary>
    public static bool IsTransient(Exception error) => error
        is HttpRequestException or TimeoutException
        or DownloadException { ResponseCode: >= HttpStatusCode.InternalServerError and <= (HttpStatusCode)599 }
        or ApiResonseException { IsRefusal: false };

    static JObject? ToJson(object? request) => request is null ? null : JObject.FromObject(request, Serializer);

    JObject AddIdentity(object? request)
    {
        var identity = getIdentity() ?? throw new InvalidOperationException("Nobody is signed in");
        var json = ToJson(request) ?? [];
        json["id"] = identity.UserId;
        json["token"] = identity.Token;
        return json;
    }

    async Task<TResponse> SendAsync<TResponse>(string path, JObject? request, IdempotencyKey? key) where TResponse : ApiResponseData, new()
    {
        key ??= new();
        var hash = HashCode.Combine(path, $"{request}");
        var timeout = TimeSpan.Zero;
        try
        {
            var response = await RetryAsync(() =>
            {
                // The token may have been renewed since the last attempt.
                if (getIdentity() is { } identity && (string?)request?["id"] == identity.UserId) request!["token"] = identity.Token;
                var body = request?.ToString(Formatting.None);
                key.Sent();
                timeout += Timeout;
                return Task.Run(() => PostAsync<TResponse>(apiUrl + path, body, key.Value, timeout));
            });
            if (response.IsComplete) key.Complete();
            // The player may have signed out before the response arrived.
            var isCurrentToken = (string?)request?["token"] == getIdentity()?.Token;
            if (isCurrentToken && response.Error.Code == ErrorResponseCodes.InvalidToken) TokenRejected?.Invoke();
            if (!response.IsSuccess) throw new ApiResonseException(apiUrl + path, response.Error);
            if (_failedRequests.Remove(hash)) Recovered?.Invoke();
            return response;
        }
        catch (Exception error)
        {
            _failedRequests.Add(hash);
            Log.Exception(error);
            throw;
        }
    }

    /// <summary>
    /// Retries network and server errors after a delay. Refused requests aren't retried, and neither are those that fail because the disk is
    /// full: the player must free up some space first.
    /// </summary>
    static async Task<T> RetryAsync<T>(Func<Task<T>> attempt)
    {
        for (var retriesLeft = Attempts - 1; ; retriesLeft--)
        {
            try
            {
                return await attempt();
            }
            catch (Exception error) when (retriesLeft <= 0 || !IsTransient(error) || error is DownloadException { IsDiskFull: true })
            {
                // Logged even after a single attempt, because error reports are searched for this text.
                Log.Error($"Max retry count exceeded, last reason: {error}");
                throw;
            }
            catch
            {
                await App.Clock.Unscaled.Delay(SecondsBetweenAttempts);
            }
        }
    }

    // Runs on a worker thread, so that responses are read even while the window is minimized and no frames run.
    async Task<TResponse> PostAsync<TResponse>(string url, string? body, string key, TimeSpan timeout) where TResponse : new()
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, url);
        message.Headers.Add("Idempotency-Key", key);
        if (body is not null) message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        using var cancellation = new CancellationTokenSource(timeout);
        try
        {
            using var response = await HttpClient.SendAsync(message, cancellation.Token);
            // Ignore the charset: JSON is always UTF-8, and .NET throws for unknown names such as "utf8".
            response.Content.Headers.ContentType = null;
            var text = await response.Content.ReadAsStringAsync(cancellation.Token);
            if (!response.IsSuccessStatusCode) throw new DownloadException(url, body ?? "", response.StatusCode, text);
            var result = new TResponse();
            if (text != "") ResponseReader.Fill(result, text);
            return result;
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{url} gave no whole answer within {timeout.TotalSeconds} seconds");
        }
    }
}
