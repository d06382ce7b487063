using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net;

/// <summary>The way to the game server: a call gets its answer, or fails with an exception that says why.</summary>
/// <param name="apiUrl">Ends with "/", since the path of each endpoint is appended as it is.</param>
public sealed class ServerConnection(string apiUrl, Func<AuthenticationData?> player)
{
    const int Attempts = 3;
    const int SecondsBetweenAttempts = 5;

    static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(3);
    static readonly HttpClient _httpClient = Connections.NewClient($"brisolatek-zentrix-v{new AppMetadata().Version}");
    static readonly JsonSerializer _serializer = JsonSerializer.Create(JsonSettings.SnakeCaseSerializerSettings);

    /// <summary>Hashes of the requests that failed or were refused the last time; the requests themselves may hold passwords.</summary>
    readonly HashSet<int> _failing = [];

    /// <summary>The server doesn't know the player, or not by this token.</summary>
    public event Action? IdentityRefused;

    /// <summary>A request that had failed or was refused has gone well this time.</summary>
    public event Action? Recovered;

    /// <summary>For the first attempt, up to the last byte of the answer. Each further one has so much more.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Speaks for the signed-in player. Fails with an <see cref="ApiResonseException"/> when the server refuses.</summary>
    public async Task<T> AskAsync<T>(string path, object? request = null, Wish? wish = null) =>
        (await SendAsync<ApiResponseData<T>>(path, Sign(request), wish)).Result!;

    /// <inheritdoc cref="AskAsync{T}"/>
    public Task AskAsync(string path, object? request = null, Wish? wish = null) => SendAsync<ApiResponseData>(path, Sign(request), wish);

    /// <summary>Needs nobody to be signed in.</summary>
    public async Task<T> AskOpenlyAsync<T>(string path, object? request = null, Wish? wish = null) =>
        (await SendAsync<ApiResponseData<T>>(path, Read(request), wish)).Result!;

    /// <inheritdoc cref="AskOpenlyAsync{T}"/>
    public Task AskOpenlyAsync(string path, object? request = null, Wish? wish = null) =>
        SendAsync<ApiResponseData>(path, Read(request), wish);

    /// <summary>Whether the server is there, whatever it says.</summary>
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

    /// <summary>A call failed on the way or within the server, and may go well another time.</summary>
    public static bool IsUnanswered(Exception failure) => failure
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

    async Task<TAnswer> SendAsync<TAnswer>(string path, JObject? request, Wish? wish) where TAnswer : ApiResponseData, new()
    {
        wish ??= new();
        var hash = HashCode.Combine(path, $"{request}");
        var timeout = TimeSpan.Zero;
        try
        {
            var answer = await RetryAsync(() =>
            {
                // The player may have got a new token since the last attempt.
                if (player() is { } identity && (string?)request?["id"] == identity.UserId) request!["token"] = identity.Token;
                var body = request?.ToString(Formatting.None);
                wish.Sent();
                timeout += Timeout;
                return Task.Run(() => PostAsync<TAnswer>(apiUrl + path, body, wish.Key, timeout));
            });
            if (answer.IsAnswer) wish.Answered();
            // A late answer may be about a player who has left.
            var isPresent = (string?)request?["token"] == player()?.Token;
            if (isPresent && answer.Error.Code == ErrorResponseCodes.InvalidTokenCode) IdentityRefused?.Invoke();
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

    /// <summary>Tries again, after a pause, what failed on the way or within the server; a refused request isn't repeated.</summary>
    static async Task<T> RetryAsync<T>(Func<Task<T>> attempt)
    {
        for (var retriesLeft = Attempts - 1; ; retriesLeft--)
        {
            try
            {
                return await attempt();
            }
            catch (Exception failure) when (retriesLeft <= 0 || !IsUnanswered(failure))
            {
                // Also after a single try: error reports are searched for this text.
                Log.Error($"Max retry count exceeded, last reason: {failure}");
                throw;
            }
            catch
            {
                await App.Clock.Unscaled.Delay(SecondsBetweenAttempts);
            }
        }
    }

    // On a worker thread, so that an answer is read in time even while the window is minimised and no frames run.
    async Task<TAnswer> PostAsync<TAnswer>(string url, string? body, string key, TimeSpan timeout) where TAnswer : new()
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, url);
        message.Headers.Add("Idempotency-Key", key);
        if (body is not null) message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        using var end = new CancellationTokenSource(timeout);
        try
        {
            using var response = await _httpClient.SendAsync(message, end.Token);
            // JSON is UTF-8, whatever a proxy calls it: with a name that .NET doesn't know, such as "utf8", nothing could be read.
            response.Content.Headers.ContentType = null;
            var text = await response.Content.ReadAsStringAsync(end.Token);
            if (!response.IsSuccessStatusCode) throw new DownloadException(url, body ?? "", response.StatusCode, text);
            var answer = new TAnswer();
            if (text != "") AnswerReader.Fill(answer, text);
            return answer;
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{url} gave no whole answer within {timeout.TotalSeconds} seconds");
        }
    }
}
