/*
 * Checks how values are kept in the device's preferences under a key made of the player's id and
 * the name, such as "ann_LEVEL". The tests switch players with SetUserId, or write raw text past
 * the storage to imitate damaged values and old flags of the device.
 */
using Velkor.Engine;
using Velkor.Zentrix.Storage;

namespace Zentrix.Tests.Storage;

public sealed class PrefsKeyValueStorageTests : IDisposable
{
    readonly Headless _game = new();
    readonly PrefsKeyValueStorage _storage = new();

    [Fact]
    public void Values_are_stored_separately_for_each_player()
    {
        // Without a player there is no prefix for the key, so saving has to throw.
        Assert.Throws<InvalidOperationException>(() => _storage.Save("LEVEL", 7));
        _storage.SetUserId("ann");
        _storage.Save("LEVEL", 7);
        _storage.SetUserId("ben");
        Assert.Equal(1, _storage.Load("LEVEL", 1));
        _storage.SetUserId("ann");
        Assert.Equal(7, _storage.Load("LEVEL", 1));
    }

    [Theory]
    [InlineData("{\"cut")]
    [InlineData("\"seven\"")]
    [InlineData("null")]
    [InlineData("")]
    public void Damaged_values_load_as_the_default(string text)
    {
        App.Storage.Preferences.Set("ann_LEVEL", text);
        _storage.SetUserId("ann");

        Assert.Equal(1, _storage.Load("LEVEL", 1));
        Assert.Equal([1], _storage.Load("LEVEL", new[] { 1 }));
    }

    [Fact]
    public void A_device_flag_is_migrated_to_the_player_only_once()
    {
        _storage.SetUserId("ann");
        App.Storage.Preferences.Set("SOUNDS_DISABLED", 1);

        DeviceFlagMigration.Move("SOUNDS_DISABLED", _storage);
        Assert.True(_storage.Load("SOUNDS_DISABLED", false));

        _storage.Save("SOUNDS_DISABLED", false);
        DeviceFlagMigration.Move("SOUNDS_DISABLED", _storage);
        // The default is true, so false can only come from the value saved above, which the second
        // move must leave alone.
        Assert.False(_storage.Load("SOUNDS_DISABLED", true));
    }

    public void Dispose() => _game.Dispose();
}
