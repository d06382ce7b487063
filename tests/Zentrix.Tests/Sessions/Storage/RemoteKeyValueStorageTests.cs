/*
 * Checks that RemoteKeyValueStorage sends changed values to the server and keeps unsent ones
 * locally until they have arrived. The local storage holds the values along with
 * PROPERTIES_TO_SYNC_SAVE, the list of keys still to be sent. The tests disturb the sending with
 * faults, then compare that list with the profile fetched from the server.
 */
using LocalServer;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions.Storage;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Sessions.Storage;

public sealed class RemoteKeyValueStorageTests : IDisposable
{
    const string Path = "profile/set-property";

    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly PrefsKeyValueStorage _local;

    public RemoteKeyValueStorageTests()
    {
        _page = new(_game);
        _local = _page.Storage;
    }

    [Fact]
    public void Unsent_values_apply_in_the_next_session_and_are_sent_then()
    {
        var isThere = false;
        // The request arrives but gets no reply, so the storage is disposed while the value still
        // counts as unsent.
        _game.Faults.Always(Path, Fault.HangAfter(() => isThere = true));
        using (var storage = Open(("LEVEL", "1")))
        {
            storage.Save("LEVEL", 2);
            _game.WaitUntil(() => isThere);
        }
        _game.Faults.Clear();

        // The server's properties still say 1, but the pending 2 wins. Values arrive as JSON text,
        // hence the quotes inside "Ann". Once sent, the local copy is gone.
        using var next = Open(("LEVEL", "1"), ("NAME", "\"Ann\""));
        Assert.Equal((2, "Ann"), (next.Load("LEVEL", 0), next.Load("NAME", "")));
        AwaitSent();
        Assert.Equal("2", Arrived("LEVEL"));
        Assert.Equal("", _local.Load("LEVEL", ""));
    }

    [Fact]
    public void An_older_value_never_overtakes_the_newest()
    {
        _game.Faults.Next(Path, Fault.Fail);
        using var storage = Open();

        // The first request fails, so its retry competes with the later saves; the server must
        // still end up with 3.
        for (var level = 1; level <= 3; level++) storage.Save("LEVEL", level);

        // A missing list doesn't count as sent: the fallback has one element, so the wait ends
        // only when an empty list has been stored.
        AwaitSent();
        Assert.Equal("3", Arrived("LEVEL"));
    }

    [Fact]
    public void A_late_reply_doesnt_clear_the_next_players_pending_values()
    {
        // The failure delays the value until after the storage is disposed and the local storage
        // belongs to another player, who has the same key pending.
        _game.Faults.Next(Path, Fault.Fail);
        var storage = Open();
        storage.Save("LEVEL", 2);
        storage.Dispose();
        _local.SetUserId("ben");
        _local.Save("PROPERTIES_TO_SYNC_SAVE", new[] { "LEVEL" });

        _game.WaitUntil(() => Arrived("LEVEL") == "2");
        // Gives the reply time to be handled after the server has the value; only then could it
        // wrongly clear ben's list.
        _game.Game.Run(1);
        Assert.Equal(["LEVEL"], _local.Load("PROPERTIES_TO_SYNC_SAVE", Array.Empty<string>()));
    }

    public void Dispose()
    {
        _page.Dispose();
        _game.Dispose();
    }

    RemoteKeyValueStorage Open(params (string Key, string Text)[] properties) =>
        new(_page.Services.Server, _local, properties.ToDictionary(property => property.Key, property => property.Text));

    /// <summary>Waits until all changes have been sent, and none is left for the next session.</summary>
    void AwaitSent() => _game.WaitUntil(() => _local.Load("PROPERTIES_TO_SYNC_SAVE", new[] { "?" }).Length == 0);

    /// <summary>The value on the server.</summary>
    string? Arrived(string key) => _game.Await(PlayerProfile.FetchAsync(_page.Services.Server)).CustomProperties.GetValueOrDefault(key);
}
