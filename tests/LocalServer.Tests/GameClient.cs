using System.Net;
using System.Net.Http.Json;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer.Tests;

/// <summary>An HTTP client that sends the player's ID and token with each request.</summary>
public sealed class GameClient(GameServer server)
{
    readonly HttpClient _http = new(new HttpClientHandler { AllowAutoRedirect = false }) { BaseAddress = server.Address, Timeout = TimeSpan.FromSeconds(5) };

    public string Id { get; set; } = "";
    public string Token { get; set; } = "";

    public static async Task<GameClient> NewGuest(GameServer server)
    {
        var client = new GameClient(server);
        client.SignIn(await client.Post("profile/create"), "id");
        return client;
    }

    public void SignIn(JsonElement identity, string idMember)
    {
        Id = identity.GetProperty(idMember).GetString()!;
        Token = identity.GetProperty("token").GetString()!;
    }

    /// <summary>Sends a request that must succeed, and returns its result.</summary>
    public async Task<JsonElement> Post(string path, object? body = null, string? key = null)
    {
        var response = await Send(path, body, key);
        Assert.True(response.GetProperty("success").GetBoolean(), $"{path}: {response}");
        return response.TryGetProperty("result", out var result) ? result : default;
    }

    /// <summary>Sends a request that must be refused, and returns the error code.</summary>
    public async Task<string> Refused(string path, object? body = null, string? key = null)
    {
        var response = await Send(path, body, key);
        Assert.False(response.GetProperty("success").GetBoolean(), $"{path}: {response}");
        return response.GetProperty("error").GetProperty("code").GetString()!;
    }

    /// <summary>Plays a free game and returns the response.</summary>
    public async Task<JsonElement> Play(uint score = 0)
    {
        await Post("multipass-tournament/start", new { tournament_id = "sunrise-cup", ad_payment = true });
        return await Post("multipass-tournament/commit", new { tournament_id = "sunrise-cup", score });
    }

    public async Task<decimal> Cash() => (await Post("profile/info")).GetProperty("items").GetProperty("token").GetDecimal();

    public Task<string> Page(string address) => _http.GetStringAsync(address);

    /// <summary>Submits the form of an order page and returns the page after the redirect.</summary>
    public async Task<string> Press(string button, string page)
    {
        using var response = await _http.PostAsync(page, new FormUrlEncodedContent([new("choice", button)]));
        Assert.Equal(HttpStatusCode.Redirect, response.StatusCode);
        Assert.Equal(new Uri(page), new Uri(new Uri(page), response.Headers.Location!));
        return await Page(page);
    }

    /// <summary>Sends a request, and returns the whole response, even a refusal.</summary>
    public async Task<JsonElement> Send(string path, object? body, string? key)
    {
        var json = JsonSerializer.SerializeToNode(body ?? new { })!.AsObject();
        json["id"] ??= Id;
        json["token"] ??= Token;
        var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = JsonContent.Create<JsonNode>(json) };
        request.Headers.Add("Idempotency-Key", key ?? Guid.NewGuid().ToString());
        using var response = await _http.SendAsync(request);
        response.EnsureSuccessStatusCode();
        return JsonDocument.Parse(await response.Content.ReadAsStringAsync()).RootElement;
    }
}
