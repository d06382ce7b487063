using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using LocalServer.Core;
using Microsoft.AspNetCore.Http;

namespace LocalServer.Tests.Core;

/// <summary>Calls all endpoints with invalid values.</summary>
public class FuzzTests : ServerTest
{
    const string ValidValues = """
        {
          "ad_payment": true, "amount": 5, "avatar_image": "1", "build": "1", "cnt": 9, "code": 1, "doc_number": "1", "email": "ann@example.com",
          "first_name": "Ann", "from_place": 0, "gift_id": "daily_gift", "group": "1", "item_id": "tokens_5", "key": "1", "last_name": "Lee",
          "lb_id": "daily-best", "login": "1", "name": "Ann", "old_pwd": "1", "order_id": "1", "participation_id": "1", "participation_ids": [],
          "password": "1", "pix_key": "1", "platform": "1", "purchase_token": "1", "pwd": "1", "recipe": "1", "revenue": 1, "score": 0,
          "sku_id": "1", "skip": 0, "star_count": 5, "start_option": { "token": 0, "ticket": 20 }, "start_unix_time": 0, "sum": 5, "to_place": 9,
          "tournament_id": "sunrise-cup", "tournament_ids": [], "transaction_id": "1", "value": "1", "version": "1"
        }
        """;

    [Fact]
    public async Task Invalid_values_never_cause_a_server_error()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Play();
        await player.Play();
        var paths = HandlersOf(WebOf(Server)).Keys.Select(request => request.Split(" /")[1])
            .Where(path => path.Contains('/')).Except(["profile/remove"]).Order().ToList();
        // The same number twice, because the sum of two such numbers overflows.
        foreach (var invalidValue in new[] { "1.7e308", "1.7e308", "[null]" })
            foreach (var path in paths)
                try
                {
                    await SendUntilAccepted(player, path, invalidValue);
                }
                catch (HttpRequestException)
                {
                    Assert.Fail($"{invalidValue}: {Log.Last()}");
                }
    }

    /// <summary>
    /// All members start with invalid values. Each one that is refused gets a valid value, until the whole request is accepted.
    /// </summary>
    static async Task SendUntilAccepted(GameClient player, string path, string invalidValue)
    {
        var validValues = JsonNode.Parse(ValidValues)!.AsObject();
        var body = new JsonObject(validValues.Select(member => KeyValuePair.Create(member.Key, JsonNode.Parse(invalidValue))));
        while (Refused(await player.Send(path, body, key: null)) is { } member && validValues[member] is { } value)
        {
            validValues.Remove(member);
            body[member] = value;
        }
    }

    static string? Refused(JsonElement response) =>
        !response.GetProperty("success").GetBoolean() && response.GetProperty("error").GetProperty("text").GetString()!.Split('"') is [_, var member, _]
            ? member.Split('.')[0] : null;

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_web")]
    static extern ref WebServer WebOf(GameServer server);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_handlers")]
    static extern ref Dictionary<string, RequestDelegate> HandlersOf(WebServer server);
}
