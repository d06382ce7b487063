/*
 * Checks that PlayerSettings applies the sound and haptics switches and saves them in the
 * session's storage. It loads them on creation, follows their changes, and stops the music when
 * disposed.
 */
using Velkor.Engine;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Settings;

public sealed class PlayerSettingsTests : IDisposable
{
    readonly TestSession _test = new();

    [Fact]
    public void Players_can_mute_all_sounds_and_disposing_their_settings_stops_the_music()
    {
        // This app-wide preference is moved on creation: it mutes the sounds and is deleted.
        App.Storage.Preferences.Set("SOUNDS_DISABLED", 1);
        var settings = new PlayerSettings(_test.Session);
        Assert.True(settings.SoundsDisabled.Value && App.Sounds.IsMuted && !App.Storage.Preferences.Has("SOUNDS_DISABLED"));

        settings.SoundsDisabled.Value = false;
        // Loading with true as the fallback shows that false was actually stored.
        Assert.False(App.Sounds.IsMuted || _test.Storage.Load("SOUNDS_DISABLED", true));

        App.Sounds.Play(Clips.MenuMusic, true, 0.2f);
        settings.Dispose();
        Assert.False(App.Sounds.IsPlaying(Clips.MenuMusic));
    }

    [Fact]
    public void Haptics_play_only_while_they_are_enabled()
    {
        var played = new List<int>();
        App.Device.Haptics.Played += played.Add;
        using var settings = new PlayerSettings(_test.Session);

        Haptics.Play(HapticType.SoftImpact);
        Haptics.Play(HapticType.None);
        settings.HapticsDisabled.Value = true;
        Haptics.Play(HapticType.Success);

        // Even None reaches the device, as -1. Success came after the switch, so it is absent.
        Assert.Equal([8, -1], played);
        Assert.True(_test.Storage.Load("HAPTICS_DISABLED", false));
    }

    public void Dispose() => _test.Dispose();
}
