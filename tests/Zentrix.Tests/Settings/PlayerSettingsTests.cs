using Velkor.Engine;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Settings;

public sealed class PlayerSettingsTests : IDisposable
{
    readonly TestSession _page = new();

    [Fact]
    public void A_player_can_silence_the_game_and_it_falls_silent_when_they_go()
    {
        App.Storage.Preferences.Set("SOUNDS_DISABLED", 1);
        var settings = new PlayerSettings(_page.Session);
        Assert.True(settings.SoundsDisabled.Value && App.Sounds.Muted && !App.Storage.Preferences.Has("SOUNDS_DISABLED"));

        settings.SoundsDisabled.Value = false;
        Assert.False(App.Sounds.Muted || _page.Storage.Load("SOUNDS_DISABLED", true));

        App.Sounds.Play(Clips.MenuMusic, true, 0.2f);
        settings.Dispose();
        Assert.False(App.Sounds.IsPlaying(Clips.MenuMusic));
    }

    [Fact]
    public void The_device_vibrates_only_for_those_who_like_it()
    {
        var played = new List<int>();
        App.Device.Haptics.Played += played.Add;
        using var settings = new PlayerSettings(_page.Session);

        Haptics.Play(HapticTypes.SoftImpact);
        Haptics.Play(HapticTypes.None);
        settings.HapticsDisabled.Value = true;
        Haptics.Play(HapticTypes.Success);

        Assert.Equal([8, -1], played);
        Assert.True(_page.Storage.Load("HAPTICS_DISABLED", false));
    }

    public void Dispose() => _page.Dispose();
}
