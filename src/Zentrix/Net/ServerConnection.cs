using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net;

/// <summary>Sends requests to the game server, with timeouts and retries. Failures throw an exception.</summary>
/// <param name="apiUrl">Ends with "/", since the path of each endpoint is appended as it is.</param>
public sealed class ServerConnection(string apiUrl, Func<AuthenticationData?> player)
{
    const int Attempts = 3;
    const int SecondsBetweenAttempts = 5;

    static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(3);
    static readonly HttpClient _httpClient = HttpClients.NewClient($"brisolatek-zentrix-v{new AppMetadata().Version}");
    static readonly JsonSerializer _serializer = JsonSerializer.Create(JsonSettings.SnakeCaseSerializerSettings);

    /// <summary>Hashes of the requests that failed or were refused the last time. The requests themselves may contain passwords.</summary>
    readonly HashSet<int> _failing = [];

    /// <summary>The server rejected the player's token.</summary>
    public event Action? TokenRejected;

    /// <summary>A request that had failed before has succeeded.</summary>
    public event Action? Recovered;

    /// <summary>Timeout of the first attempt, including the response body. Each retry adds the same amount.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Sends a request as the signed-in player. Throws an <see cref="ApiResonseException"/> if the server refuses it.</summary>
    public async Task<T> RequestAsync<T>(string path, object? request = null, IdempotencyKey? key = null) =>
        (await SendAsync<ApiResponseData<T>>(path, Sign(request), key)).Result!;

    /// <inheritdoc cref="RequestAsync{T}"/>
    public Task RequestAsync(string path, object? request = null, IdempotencyKey? key = null) => SendAsync<ApiResponseData>(path, Sign(request), key);

    /// <summary>Sends a request without authentication.</summary>
    public async Task<T> RequestAnonymouslyAsync<T>(string path, object? request = null, IdempotencyKey? key = null) =>
        (await SendAsync<ApiResponseData<T>>(path, Read(request), key)).Result!;

    /// <inheritdoc cref="RequestAnonymouslyAsync{T}"/>
    public Task RequestAnonymouslyAsync(string path, object? request = null, IdempotencyKey? key = null) =>
        SendAsync<ApiResponseData>(path, Read(request), key);

    /// <summary>Whether the server responds at all.</summary>
    public async Task<bool> IsReachableAsync()
    {
        try
        {
            using var timeout = new CancellationTokenSource(PingTimeout);
            using var reply = await _httpClient.GetAsync(new Uri(new Uri(apiUrl), "/healthcheck"), timeout.Token);
            return true;
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Whether the failure is temporary (network or server error), so that a retry may help.</summary>
    public static bool IsTransient(Exception failure) => failure
        is HttpRequestException or TimeoutException
        or DownloadException { ResponseCode: >= HttpStatusCode.InternalServerError and <= (HttpStatusCode)599 }
        or ApiResonseException { IsRefusal: false };

    static JObject? Read(object? request) => request is null ? null : JObject.FromObject(request, _serializer);

    JObject Sign(object? request)
    {
        var identity = player() ?? throw new InvalidOperationException("Nobody is signed in");
        var signed = Read(request) ?? [];
        signed["id"] = identity.UserId;
        signed["token"] = identity.Token;
        return signed;
    }

    async Task<TAnswer> SendAsync<TAnswer>(string path, JObject? request, IdempotencyKey? key) where TAnswer : ApiResponseData, new()
    {
        key ??= new();
        var hash = HashCode.Combine(path, $"{request}");
        var timeout = TimeSpan.Zero;
        try
        {
            var answer = await RetryAsync(() =>
            {
                // The token may have been renewed since the last attempt.
                if (player() is { } identity && (string?)request?["id"] == identity.UserId) request!["token"] = identity.Token;
                var body = request?.ToString(Formatting.None);
                key.Sent();
                timeout += Timeout;
                return Task.Run(() => PostAsync<TAnswer>(apiUrl + path, body, key.Value, timeout));
            });
            if (answer.IsAnswer) key.Answered();
            // The response may come after the player has signed out.
            var isPresent = (string?)request?["token"] == player()?.Token;
            if (isPresent && answer.Error.Code == ErrorResponseCodes.InvalidTokenCode) TokenRejected?.Invoke();
            if (!answer.IsSuccess) throw new ApiResonseException(apiUrl + path, answer.Error);
            if (_failing.Remove(hash)) Recovered?.Invoke();
            return answer;
        }
        catch (Exception failure)
        {
            _failing.Add(hash);
            Log.Exception(failure);
            throw;
        }
    }

    /// <summary>Retries network and server errors after a delay. Refused requests aren't retried.</summary>
    static async Task<T> RetryAsync<T>(Func<Task<T>> attempt)
    {
        for (var retriesLeft = Attempts - 1; ; retriesLeft--)
        {
            try
            {
                return await attempt();
            }
            catch (Exception failure) when (retriesLeft <= 0 || !IsTransient(failure))
            {
                // Logged even after a single attempt, because error reports are searched for this text.
                Log.Error($"Max retry count exceeded, last reason: {failure}");
                throw;
            }
            catch
            {
                await App.Clock.Unscaled.Delay(SecondsBetweenAttempts);
            }
        }
    }

    // Runs on a worker thread, so that responses are read even while the window is minimised and no frames run.
    async Task<TAnswer> PostAsync<TAnswer>(string url, string? body, string key, TimeSpan timeout) where TAnswer : new()
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, url);
        message.Headers.Add("Idempotency-Key", key);
        if (body is not null) message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        using var end = new CancellationTokenSource(timeout);
        try
        {
            using var response = await _httpClient.SendAsync(message, end.Token);
            // Ignore the charset: JSON is always UTF-8, and .NET throws for unknown names such as "utf8".
            response.Content.Headers.ContentType = null;
            var text = await response.Content.ReadAsStringAsync(end.Token);
            if (!response.IsSuccessStatusCode) throw new DownloadException(url, body ?? "", response.StatusCode, text);
            var answer = new TAnswer();
            if (text != "") ResponseReader.Fill(answer, text);
            return answer;
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{url} gave no whole answer within {timeout.TotalSeconds} seconds");
        }
    }
}
