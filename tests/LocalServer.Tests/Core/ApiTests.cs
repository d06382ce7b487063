using System.Net;
using System.Text;
using System.Text.Json;
using LocalServer.Core;

namespace LocalServer.Tests.Core;

public class ApiTests : ServerTest
{
    [Theory]
    [InlineData("[1]")]
    [InlineData("{")]
    [InlineData("""{"email": 5, "password": "x"}""")]
    [InlineData("""{"email": "\ud800", "password": "x"}""")]
    [InlineData("""{"email": "x", "\ud800": "x"}""")]
    public async Task Invalid_request_bodies_are_refused_with_bad_request(string body)
    {
        using var http = new HttpClient();
        var response = await http.PostAsync(new Uri(Server.Address, "profile/login-by-email"), new StringContent(body, Encoding.UTF8));

        Assert.Equal(HttpStatusCode.OK, response.StatusCode);
        Assert.Contains("\"bad_request\"", await response.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task Creating_a_guest_again_with_the_same_key_returns_the_same_guest()
    {
        Server.Faults.Next("profile/create", Fault.LoseResponse);
        var client = new GameClient(Server);

        await Assert.ThrowsAsync<HttpRequestException>(() => client.Post("profile/create", key: "1"));
        var first = await client.Post("profile/create", key: "1");
        client.SignIn(await client.Post("profile/create", key: "1"), "id");

        Assert.Equal(client.Id, first.GetProperty("id").GetString());
        await client.Post("profile/info");
    }

    [Fact]
    public async Task Idempotency_keys_are_separate_for_each_player()
    {
        var (ann, ben) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        foreach (var player in new[] { ann, ben, ben })
            await player.Post("gifts/claim", new { gift_id = "daily_gift" }, key: "1");
        Assert.Equal("gift_not_open", await ben.Refused("gifts/claim", new { gift_id = "daily_gift" }, key: "2"));
        Assert.Equal("token_invalid", await ben.Refused("gifts/claim", new { id = ann.Id, gift_id = "daily_gift" }, key: "1"));

        foreach (var player in new[] { ann, ben })
        {
            Server.Faults.Next("profile/remove", Fault.LoseResponse);
            await Assert.ThrowsAsync<HttpRequestException>(() => player.Post("profile/remove", key: "1"));
            await player.Post("profile/remove", key: "1");
            Assert.Equal("token_invalid", await player.Refused("profile/info"));
        }
    }

    [Fact]
    public async Task Stored_responses_are_deleted_after_a_month_even_if_the_server_never_restarts()
    {
        var player = await GameClient.NewGuest(Server);
        for (var day = 0; day < 40; day++, Time.Advance(TimeSpan.FromDays(1)))
            await player.Post("profile/set-property", new { key = "day", value = $"{day}" });
        Assert.Equal(31L, ReadData("select count(*) from given_answers"));
    }

    [Fact]
    public async Task Retrying_a_refused_request_is_refused_again_unless_its_token_was_invalid()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Play();
        var claim = new { participation_id = (await player.Play()).GetProperty("id").GetString() };
        Assert.Equal("prize_not_open", await player.Refused("multipass-tournament/participation/claim", claim, key: "too early"));
        Assert.Equal("token_invalid", await player.Refused("multipass-tournament/participation/claim", new { claim.participation_id, token = "old" }, key: "unknown"));

        Time.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal("prize_not_open", await player.Refused("multipass-tournament/participation/claim", claim, key: "too early"));
        await player.Post("multipass-tournament/participation/claim", claim, key: "unknown");
    }

    [Fact]
    public async Task Faults_can_be_injected_into_a_single_endpoint()
    {
        var client = await GameClient.NewGuest(Server);
        Server.Faults.Next("profile/info", Fault.Fail, Fault.Garbage, Fault.Respond("""{"success": true}"""));

        await Assert.ThrowsAsync<HttpRequestException>(() => client.Post("profile/info"));
        await Assert.ThrowsAnyAsync<JsonException>(() => client.Post("profile/info"));
        Assert.Equal(JsonValueKind.Undefined, (await client.Post("profile/info")).ValueKind);
        Assert.Equal(JsonValueKind.Object, (await client.Post("profile/info")).ValueKind);

        Server.Faults.Always("profile/info", Fault.Hang);
        var hanging = client.Post("profile/info");
        await client.Post("config/global");
        Assert.False(hanging.IsCompleted);
        await Restart(client);
        await Assert.ThrowsAsync<HttpRequestException>(() => hanging);
    }

    [Fact]
    public async Task A_request_that_fills_the_disk_saves_nothing_and_succeeds_once_there_is_space()
    {
        var web = new WebServer(new("http://127.0.0.1:0"));
        await using var api = new Api(web, new() { DataFolder = NewFolder() });
        var maxPages = 1;
        api.AddMigrations("notes", "create table notes (text text)");
        api.Post("notes/add", call =>
        {
            // SQLite reports a full disk when the database reaches this size. A smaller value than the present size counts as that size.
            call.Data.RunScript($"pragma max_page_count = {maxPages}");
            call.Data.Run($"insert into notes values ('short')");
            call.Data.Run($"insert into notes values ({new string('x', 10_000)})");
            return call.Data.Value<long>($"select count(*) from notes");
        }, signedIn: false);
        api.Open();
        await web.StartAsync();
        using var http = new HttpClient { BaseAddress = web.Address };
        http.DefaultRequestHeaders.Add("Idempotency-Key", "1");

        Assert.Equal(HttpStatusCode.InsufficientStorage, (await http.PostAsync("notes/add", null)).StatusCode);
        maxPages = 1_000;
        Assert.Contains("\"result\":2", await (await http.PostAsync("notes/add", null)).Content.ReadAsStringAsync());
        await web.StopAsync();
    }

    [Theory]
    [InlineData("http://0.0.0.0:0")]
    [InlineData("http://example.com:80")]
    [InlineData("https://127.0.0.1:0")]
    public async Task The_server_accepts_only_http_loopback_addresses(string address) =>
        await Assert.ThrowsAsync<ArgumentException>(() => GameServer.StartAsync(new() { DataFolder = "unused", Address = new(address) }));

    [Theory]
    [InlineData("127.0.0.1:80", null, true)]
    [InlineData("localhost:80", "http://localhost:80", true)]
    [InlineData("[::1]:80", "http://[::1]:80", true)]
    [InlineData("127.0.0.1:80", "http://127.0.0.1:81", false)]
    [InlineData("127.0.0.1:80", "https://example.com", false)]
    [InlineData("127.0.0.1:80", "null", false)]
    [InlineData("example.com:80", "http://example.com:80", false)]
    [InlineData("127.0.0.1.example.com", null, false)]
    [InlineData("xn--", null, false)]
    public async Task Requests_with_a_foreign_host_or_origin_are_forbidden(string host, string? origin, bool isAllowed)
    {
        using var http = new HttpClient();
        var request = new HttpRequestMessage(HttpMethod.Post, new Uri(Server.Address, "profile/create"));
        request.Headers.Host = host;
        request.Headers.Add("Origin", origin);

        var response = await http.SendAsync(request);

        Assert.Equal(isAllowed ? HttpStatusCode.OK : HttpStatusCode.Forbidden, response.StatusCode);
        Assert.Equal(isAllowed, await response.Content.ReadAsStringAsync() != "");
    }

    [Theory]
    [InlineData("choice=%00", 1)]
    [InlineData("choice=pay", 1_001)]
    public async Task Forms_with_invalid_values_or_overlong_keys_are_refused(string form, int keyLength)
    {
        using var http = new HttpClient();
        http.DefaultRequestHeaders.Add("Idempotency-Key", new string('1', keyLength));
        var response = await http.PostAsync(new Uri(Server.Address, "checkout"), new StringContent(form, Encoding.UTF8, "application/x-www-form-urlencoded"));
        Assert.Equal(HttpStatusCode.BadRequest, response.StatusCode);
    }

    [Theory]
    [InlineData("server.db.damaged", 0b111_000_000)]
    [InlineData("letter.txt", 0b111_101_101)]
    public async Task Data_files_are_private_and_so_is_their_folder_unless_it_contains_other_files(string file, int rights)
    {
        if (OperatingSystem.IsWindows())
            return;
        var folder = Directory.CreateDirectory(NewFolder());
        folder.UnixFileMode = (UnixFileMode)0b111_101_101;
        foreach (var name in new[] { "server.db", "server.db.copy", file })
            File.WriteAllText(Path.Combine(folder.FullName, name), "");

        await using var server = await GameServer.StartAsync(new() { DataFolder = folder.FullName });

        Assert.Equal((UnixFileMode)rights, File.GetUnixFileMode(folder.FullName));
        Assert.Equal((UnixFileMode)0b110_000_000, File.GetUnixFileMode(Path.Combine(folder.FullName, "server.db.copy")));
    }

    // The base class disposes it again.
    [Fact(Timeout = 10_000)]
    public async Task The_server_can_be_disposed_twice() => await Server.DisposeAsync();
}
