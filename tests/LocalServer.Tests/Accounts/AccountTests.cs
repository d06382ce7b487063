/*
 * Tests the account functions of the local server through its requests: guests, email binding,
 * passwords, codes, names, stored properties and deletion. Each GameClient carries a player's id
 * and token, Post is used where a request must succeed, and Refused yields the error code where it
 * must not. The base class supplies the server, its log and mails, a clock that the tests move by
 * hand and a restart that keeps the data. MailedCode reads a code from the mails, so a mail must
 * be requested before it is called.
 */
using System.Text.Json;

namespace LocalServer.Tests.Accounts;

public class AccountTests : ServerTest
{
    [Theory]
    [InlineData("profile/info")]
    [InlineData("withdraw/create")]
    [InlineData("config/global")]
    public async Task Requests_whose_token_does_not_match_the_player_are_refused(string path)
    {
        var (ann, ben) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));

        // The first request combines Ben's id with Ann's token, the second Ann's own id with an
        // empty token. The log names the player of the latter.
        Assert.Equal("token_invalid", await ann.Refused(path, new { id = ben.Id }));
        Assert.Equal("token_invalid", await ann.Refused(path, new { id = ann.Id, token = "" }));
        Assert.StartsWith($"Refused {path} to {ann.Id}: ", Log.Last());
    }

    [Fact]
    public async Task Email_accounts_sign_in_anywhere_and_a_new_password_signs_out_other_devices()
    {
        var player = await GameClient.NewGuest(Server);
        var guestId = player.Id;
        await player.Post("profile/bind-email", new { email = "ann@example.com" });
        // Adding 1 guarantees a code that differs from the mailed one. The failed attempt does not
        // use up the right code, which works on the next line.
        Assert.Equal("code_wrong", await player.Refused("profile/confirm-email-bind", new { code = MailedCode() + 1, pwd = "Secret1!" }));
        player.SignIn(await player.Post("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" }), "id");
        Assert.Equal(guestId, player.Id);

        var elsewhere = new GameClient(Server);
        // The password is case-sensitive, while the email address on the next line is accepted in
        // a different case.
        Assert.Equal("login_wrong", await elsewhere.Refused("profile/login-by-email", new { email = "ann@example.com", password = "secret1!" }));
        elsewhere.SignIn(await elsewhere.Post("profile/login-by-email", new { email = "Ann@example.com", password = "Secret1!" }), "prof_id");
        Assert.True((await elsewhere.Post("profile/info")).GetProperty("validated").GetBoolean());

        // The response is kept and its token not used yet, because the old token must be tried
        // first.
        var changed = await player.Post("profile/change-password", new { old_pwd = "Secret1!", pwd = "Better2!" });
        Assert.Equal("token_invalid", await elsewhere.Refused("profile/info"));
        // In case the response was lost, the old token stays valid until the new one is used.
        var thief = new GameClient(Server) { Id = player.Id, Token = player.Token };
        await thief.Post("profile/info");
        // The first request with the new token is what ends the old one, so the order of these
        // calls matters.
        player.Token = changed.GetProperty("token").GetString()!;
        await player.Post("profile/info");
        Assert.Equal("token_invalid", await thief.Refused("profile/info"));

        // This client's token is no longer valid, yet a password reset works, since it needs only
        // the mailed code. The reset then signs out the device that was still signed in.
        await elsewhere.Post("profile/confirm-password-reset", new { email = "ann@example.com" });
        await elsewhere.Post("profile/reset-password", new { email = "ann@example.com", code = MailedCode(), password = "Third3!" });
        Assert.Equal("token_invalid", await player.Refused("profile/info"));
        await elsewhere.Post("profile/login-by-email", new { email = "ann@example.com", password = "Third3!" });
    }

    [Fact]
    public async Task Email_binding_and_password_changes_survive_lost_responses_and_restarts()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("profile/bind-email", new { email = "ann@example.com" });
        Assert.Equal($"Mail to ann@example.com: your code is {MailedCode()}", Log.Last());

        player.SignIn(await RetryAfterRestart("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" }), "id");
        var changed = await RetryAfterRestart("profile/change-password", new { old_pwd = "Secret1!", pwd = "Better2!" });
        player.Token = changed.GetProperty("token").GetString()!;
        await player.Post("profile/confirm-password-reset", new { email = "ann@example.com" });
        await RetryAfterRestart("profile/reset-password", new { email = "ann@example.com", code = MailedCode(), password = "Third3!" });
        // The same code and password are accepted again under a new key, as when a restarted
        // client no longer knows the old one. With a different password, the used code is refused
        // below.
        await player.Post("profile/reset-password", new { email = "ann@example.com", code = MailedCode(), password = "Third3!" }, key: "the program was closed");
        Assert.Equal("code_wrong", await player.Refused("profile/reset-password", new { email = "ann@example.com", code = MailedCode(), password = "Fourth4!" }));
        player.SignIn(await player.Post("profile/login-by-email", new { email = "ann@example.com", password = "Third3!" }), "prof_id");
        await player.Post("profile/info");

        // The server carries out the request but its response is lost, so the client sees an
        // HttpRequestException. After a restart, the same request with the same key must return a
        // successful response, which requires the server to keep its memory of keys on disk. The
        // path serves as the key, so different requests have different keys.
        async Task<JsonElement> RetryAfterRestart(string path, object request)
        {
            player = await Restart(player);
            Server.Faults.Next(path, Fault.LoseResponse);
            await Assert.ThrowsAsync<HttpRequestException>(() => player.Post(path, request, key: path));
            player = await Restart(player);
            return await player.Post(path, request, key: path);
        }
    }

    [Fact]
    public async Task A_bound_account_accepts_only_its_own_email_address_again()
    {
        var player = await GameClient.NewGuest(Server);
        await Bind(player);
        // Once bound, the account refuses another address, but the whole binding can be repeated
        // with its own.
        Assert.Equal("email_bound", await player.Refused("profile/bind-email", new { email = "thief@example.com" }));
        await Bind(player);
    }

    [Fact]
    public async Task Five_wrong_passwords_lock_an_account_for_a_minute_or_until_a_password_reset()
    {
        var player = await GameClient.NewGuest(Server);
        await Bind(player);
        var (right, wrong) = (new { email = "ann@example.com", password = "Secret1!" }, new { email = "ann@example.com", password = "Wrong1!" });
        // Four wrong logins and one wrong old password make five, so both requests share one
        // counter. The first round ends with the lock running out, the second with a lock still in
        // force.
        for (var round = 0; round < 2; round++)
        {
            for (var guess = 0; guess < 4; guess++)
                Assert.Equal("login_wrong", await player.Refused("profile/login-by-email", wrong));
            Assert.Equal("password_wrong", await player.Refused("profile/change-password", new { old_pwd = "Wrong1!", pwd = "Better2!" }));

            // During the lock even the right password is refused, by both requests.
            Assert.Equal("too_many_tries", await player.Refused("profile/login-by-email", right));
            Assert.Equal("too_many_tries", await player.Refused("profile/change-password", new { old_pwd = "Secret1!", pwd = "Better2!" }));
            // A wrong reset code neither ends the lock nor is hidden by it.
            Assert.Equal("code_wrong", await player.Refused("profile/reset-password", new { right.email, right.password, code = 1 }));
            // This advances one minute in round 0 and none in round 1, so after the loop only the
            // reset can lift the lock.
            Time.Advance(TimeSpan.FromMinutes(1 - round));
        }

        await player.Post("profile/confirm-password-reset", new { right.email });
        await player.Post("profile/reset-password", new { right.email, right.password, code = MailedCode() });
        await player.Post("profile/login-by-email", right);
    }

    [Fact]
    public async Task Wrong_codes_are_counted_per_email_address_across_all_guests()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("profile/bind-email", new { email = "ann@example.com" });
        var other = await GameClient.NewGuest(Server);
        // The address differs only in case and must share the counter of the first one.
        await other.Post("profile/bind-email", new { email = "Ann@example.com" });
        // The guesses 0 to 3 are plain errors, and the fifth reaches the limit. The other guest is
        // then refused even with the right code.
        for (uint guess = 0; guess < 5; guess++)
            Assert.Equal(guess < 4 ? "code_wrong" : "too_many_codes", await player.Refused("profile/confirm-email-bind", new { code = guess, pwd = "Secret1!" }));

        Assert.Equal("too_many_codes", await other.Refused("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" }));
    }

    [Fact]
    public async Task Wrong_codes_count_even_if_their_idempotency_keys_were_used_before()
    {
        await Bind(await GameClient.NewGuest(Server));
        var thief = new GameClient(Server);
        // No code was requested for this address, so all six guesses are simply wrong. Their
        // purpose is to use up the keys 0 to 5.
        for (var key = 0; key < 6; key++)
            Assert.Equal("code_wrong", await Guess("nobody@example.com", code: 1, key));
        await thief.Post("profile/confirm-password-reset", new { email = "ann@example.com" });

        // The same keys come back with another address. If the server answered from its memory of
        // keys, these guesses would not be counted and the fifth would not reach the limit.
        for (var key = 0; key < 5; key++)
            Assert.Equal(key < 4 ? "code_wrong" : "too_many_codes", await Guess("ann@example.com", code: 1, key));
        // Key 5 was used above too, and the right code must still be refused once the limit is
        // reached.
        Assert.Equal("too_many_codes", await Guess("ann@example.com", MailedCode(), key: 5));

        // With an empty password, the correct code is refused with a different error, which reveals it.
        Task<string> Guess(string email, uint code, int key) => thief.Refused("profile/reset-password", new { email, code, password = "" }, $"{key}");
    }

    [Fact]
    public async Task Many_mails_and_four_wrong_codes_do_not_lock_out_the_owner()
    {
        var player = await GameClient.NewGuest(Server);
        // Requesting mails does not count as a wrong code. Together with the four guesses below,
        // the count stays under the limit of five.
        for (var mail = 0; mail < 5; mail++)
            await player.Post("profile/bind-email", new { email = "ann@example.com" });
        for (uint guess = 0; guess < 4; guess++)
            await player.Refused("profile/confirm-email-bind", new { code = guess, pwd = "Secret1!" });
        player.SignIn(await player.Post("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" }), "id");

        // A correct code resets the counter.
        await player.Post("profile/confirm-password-reset", new { email = "ann@example.com" });
        await player.Post("profile/reset-password", new { email = "ann@example.com", code = MailedCode(), password = "Better2!" });
    }

    [Fact]
    public async Task New_codes_do_not_reset_the_limit_of_wrong_codes_which_ends_after_an_hour()
    {
        var player = await GameClient.NewGuest(Server);
        await Bind(player);

        // An unknown address must give the same errors as a known one, so that the answers don't
        // reveal who has an account. The known address comes second because the times below are
        // measured from its run.
        Assert.Equal(await Attack("nobody@example.com"), await Attack("ann@example.com"));
        // The lock covers the right code as well, but not a login with the password.
        Assert.Equal("too_many_codes", await Reset(MailedCode()));
        await player.Post("profile/login-by-email", new { email = "ann@example.com", password = "Secret1!" });

        // The fifth wrong code came twelve minutes ago. Later attempts don't extend the lock.
        Time.Advance(TimeSpan.FromMinutes(47));
        var mails = Mails.Count;
        Assert.Equal("too_many_codes", await FindError("profile/confirm-password-reset", new { email = "ann@example.com" }));
        // A refused request must not send a mail either.
        Assert.Equal(mails, Mails.Count);
        // With 12 + 47 + 1 minutes, the hour since the fifth wrong code is over. The count starts
        // again, so four more wrong codes are allowed before the right one.
        Time.Advance(TimeSpan.FromMinutes(1));
        await player.Post("profile/confirm-password-reset", new { email = "ann@example.com" });
        for (uint guess = 0; guess < 4; guess++)
            Assert.Equal("code_wrong", await Reset(guess));
        Assert.Null(await Reset(MailedCode()));

        // Four codes are requested and four guesses made after each, one minute apart. Only the
        // first four of the sixteen guesses are answered with "code_wrong"; the fifth, at minute
        // 4, starts the lock, and the run ends at minute 16.
        async Task<string> Attack(string email)
        {
            var errors = new List<string?>();
            for (var code = 0; code < 4; code++)
            {
                errors.Add(await FindError("profile/confirm-password-reset", new { email }));
                for (var guess = 0; guess < 4; guess++, Time.Advance(TimeSpan.FromMinutes(1)))
                    errors.Add(await FindError("profile/reset-password", new { email, code = guess, password = "Stolen1!" }));
            }
            Assert.Equal(4, errors.Count(error => error == "code_wrong"));
            return string.Join(' ', errors);
        }

        Task<string?> Reset(uint code) => FindError("profile/reset-password", new { email = "ann@example.com", code, password = "Better2!" });

        // Send returns a refusal as data instead of failing the test, so a successful request
        // gives null.
        async Task<string?> FindError(string path, object body) =>
            (await player.Send(path, body, key: null)).TryGetProperty("error", out var error) ? error.GetProperty("code").GetString() : null;
    }

    [Theory]
    [InlineData("Ann_2", null)]
    [InlineData("Анна", null)]
    [InlineData("SixteenLetters16", null)]
    [InlineData("SeventeenLetters7", "name_wrong")]
    [InlineData("", "name_wrong")]
    [InlineData("\u200B\u3164", "name_wrong")]
    [InlineData("Ann Lee", "name_wrong")]
    [InlineData("Ann-Lee", "name_wrong")]
    [InlineData("¿Ann", "name_wrong")]
    [InlineData("BEN", "name_taken")]
    [InlineData("be\u200Bn\u3164", "name_taken")]
    [InlineData("ЖАННА", "name_taken")]
    public async Task Player_names_must_be_short_plain_and_unique(string name, string? refusal)
    {
        var (ann, ben, jeanne) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        await ben.Post("profile/change-name", new { name = "ben" });
        await jeanne.Post("profile/change-name", new { name = "Жанна" });
        // Keeping one's own name is not a conflict, though the name is in use.
        await ann.Post("profile/change-name", new { name = await NameOf(ann) });

        if (refusal is null)
            await ann.Post("profile/change-name", new { name });
        else
            Assert.Equal(refusal, await ann.Refused("profile/change-name", new { name }));
    }

    [Fact]
    public async Task Players_who_share_a_name_from_earlier_keep_it_and_nobody_else_gets_it()
    {
        var (ann, twin, other) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        // The server would refuse to give two players equal names, so they are written straight to
        // the data during the restart. The twin's name contains an invisible character and equals
        // Ann's apart from that and case.
        ann = await Restart(ann, () => ChangeData($"""
            update players set name = 'Жанна' where id = '{ann.Id}';
            update players set name = 'ЖАН' || char(0x200B) || 'НА' where id = '{twin.Id}'
            """));
        (twin, other) = (new(Server) { Id = twin.Id, Token = twin.Token }, new(Server) { Id = other.Id, Token = other.Token });

        // The client's text field removes the invisible character.
        await twin.Post("profile/change-name", new { name = "ЖАННА" });
        // The twin may drop the invisible character because its name still counts as the same one.
        // A third player cannot take it.
        Assert.Equal(("Жанна", "ЖАННА"), (await NameOf(ann), await NameOf(twin)));
        Assert.Equal("name_taken", await other.Refused("profile/change-name", new { name = "жанна" }));
    }

    /// <summary>
    /// The first case reaches the limit on the number of properties, the second the limit on their
    /// total size.
    /// </summary>
    [Theory]
    [InlineData(600, 1)]
    [InlineData(10, 60_000)]
    public async Task Stored_player_properties_are_limited_in_number_and_size(int count, int length)
    {
        var player = await GameClient.NewGuest(Server);
        var refused = 0;
        for (var key = 0; key < count; key++)
            if (!(await player.Send("profile/set-property", new { key = $"{key}", value = new string('x', length) }, key: null)).GetProperty("success").GetBoolean())
                refused++;

        // Something must be refused, but at least half must be stored: 300 short values or 5 of
        // 60,000 characters.
        Assert.InRange(refused, 1, count / 2);
        Assert.Equal("bad_request", await player.Refused("profile/set-property", new { key = new string('x', 1_001), value = "1" }));
        // Replacing an existing value must work even when the storage is full.
        await player.Post("profile/set-property", new { key = "0", value = "1" });
    }

    [Fact]
    public async Task Player_data_survives_a_restart_and_is_deleted_with_the_profile()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("profile/change-name", new { name = "Ann" });
        await player.Post("profile/set-property", new { key = "PLAYED", value = """["Blocks"]""" });
        await player.Post("ads/watch", new { revenue = 0.25 });

        player = await Restart(player);
        var info = await player.Post("profile/info");
        Assert.Equal("Ann", info.GetProperty("name").GetString());
        Assert.Equal("""["Blocks"]""", info.GetProperty("custom_properties").GetProperty("PLAYED").GetString());
        Assert.Equal(0.25, info.GetProperty("lifetime_ads_revenue").GetDouble());

        await Bind(player);
        // The copy made during the restart plays the part of a backup beside the data file, and
        // deletion has to reach it too.
        player = await Restart(player, () => File.Copy(DataFile, $"{DataFile}.before-upgrade"));
        // Both players leave with a mailed code still open, one for a password reset and one for a
        // binding, so the count of zero below covers both kinds.
        await player.Post("profile/confirm-password-reset", new { email = "Ann@example.com" });
        var guest = await GameClient.NewGuest(Server);
        await guest.Post("profile/bind-email", new { email = "ben@example.com" });
        foreach (var leaving in new[] { player, guest })
        {
            await leaving.Post("profile/remove");
            Assert.Equal("token_invalid", await leaving.Refused("profile/info"));
        }
        Assert.Equal(0L, ReadData("select count(*) from mailed_codes"));
        // The folder includes the backup copy, so the address must be gone from there as well. The
        // files are searched as text, which finds an ASCII address even in binary data.
        Assert.DoesNotContain(Directory.GetFiles(Path.GetDirectoryName(DataFile)!), file => ReadOpenFile(file).Contains("ann@example.com"));
    }

    static string ReadOpenFile(string file)
    {
        // Windows requires this sharing mode for files that the server has open.
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    static async Task<string?> NameOf(GameClient player) => (await player.Post("profile/info")).GetProperty("name").GetString();

    /// <summary>
    /// Binds the fixed address with the password "Secret1!", on which the tests' later logins rely.
    /// The client must take over the id and token of the response.
    /// </summary>
    async Task Bind(GameClient player)
    {
        await player.Post("profile/bind-email", new { email = "ann@example.com" });
        player.SignIn(await player.Post("profile/confirm-email-bind", new { code = MailedCode(), pwd = "Secret1!" }), "id");
    }
}
