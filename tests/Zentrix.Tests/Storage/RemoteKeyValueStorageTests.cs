/*
 * Checks that changed profile properties reach the server even if requests fail or the session
 * ends too early. Unsent keys are listed in the local storage under PROPERTIES_TO_SYNC_SAVE, from
 * which the next session takes them up. The tests inject faults into the request, save values, and
 * then compare the server's profile with that list.
 */
using LocalServer;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Storage;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Storage;

public sealed class RemoteKeyValueStorageTests : IDisposable
{
    const string Path = "profile/set-property";

    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly PrefsKeyValueStorage _local;

    public RemoteKeyValueStorageTests()
    {
        _test = new(_online);
        _local = _test.Storage;
    }

    [Fact]
    public void Unsent_values_apply_in_the_next_session_and_are_sent_then()
    {
        var hasArrived = false;
        _online.Faults.Always(Path, Fault.HangAfter(() => hasArrived = true));
        using (var storage = Open(("LEVEL", "1")))
        {
            storage.Save("LEVEL", 2);
            // The request has to be under way before the storage is disposed, so that its answer
            // is still missing when the session ends.
            _online.WaitUntil(() => hasArrived);
        }
        _online.Faults.Clear();

        using var next = Open(("LEVEL", "1"), ("NAME", "\"Ann\""));
        // The server still says 1 for LEVEL, but the unsent 2 wins. NAME has no unsent value, so
        // the server's text applies.
        Assert.Equal((2, "Ann"), (next.Load("LEVEL", 0), next.Load("NAME", "")));
        AwaitSent();
        Assert.Equal("2", ReadFromServer("LEVEL"));
        Assert.Equal("", _local.Load("LEVEL", ""));
    }

    [Fact]
    public void An_older_value_never_overtakes_the_newest()
    {
        _online.Faults.Next(Path, Fault.Fail);
        using var storage = Open();

        for (var level = 1; level <= 3; level++) storage.Save("LEVEL", level);

        AwaitSent();
        Assert.Equal("3", ReadFromServer("LEVEL"));
    }

    [Fact]
    public void A_late_response_doesnt_clear_the_next_players_pending_values()
    {
        _online.Faults.Next(Path, Fault.Fail);
        var storage = Open();
        storage.Save("LEVEL", 2);
        storage.Dispose();
        _local.SetUserId("ben");
        // Ben waits for the same key as the player before him, so a late answer that cleared the
        // current player's list would be noticed.
        _local.Save("PROPERTIES_TO_SYNC_SAVE", new[] { "LEVEL" });

        _online.WaitUntil(() => ReadFromServer("LEVEL") == "2");
        // The value is on the server by now, and one more second lets its response be handled.
        _online.Game.Run(1);
        Assert.Equal(["LEVEL"], _local.Load("PROPERTIES_TO_SYNC_SAVE", Array.Empty<string>()));
    }

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }

    RemoteKeyValueStorage Open(params (string Key, string Text)[] properties) =>
        new(_test.Services.Server, _local, properties.ToDictionary(property => property.Key, property => property.Text));

    /// <summary>Waits until all changes have been sent, and none is left for the next session.</summary>
    void AwaitSent() => _online.WaitUntil(() => _local.Load("PROPERTIES_TO_SYNC_SAVE", new[] { "?" }).Length == 0);

    /// <summary>The value on the server.</summary>
    string? ReadFromServer(string key) => _online.Await(PlayerProfile.FetchAsync(_test.Services.Server)).CustomProperties.GetValueOrDefault(key);
}
