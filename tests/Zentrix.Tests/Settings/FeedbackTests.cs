/*
 * Checks how SoundsPm and HapticsPm turn reactive events into sounds and vibrations, and how they
 * follow and store the player's setting. Both get the same kind of disabled flag, which works in
 * two directions: it is loaded from storage on creation, and a later change is applied and saved.
 * The headless game records what was played.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Settings;

public sealed class FeedbackTests : IDisposable
{
    readonly Headless _game = new();
    readonly PrefsKeyValueStorage _storage = new();
    readonly ObservableValue<bool> _isDisabled = new();

    /// <summary>
    /// Chooses whose values the storage holds before a test loads or saves any.
    /// </summary>
    public FeedbackTests() => _storage.SetUserId("me");

    [Fact]
    public void Sounds_play_as_asked_and_a_player_can_silence_them()
    {
        // A setting in the app-wide preferences is taken over on creation and removed from there.
        App.Storage.Preferences.Set("SOUNDS_DISABLED", 1);
        var (play, stop) = (new ReactiveEvent<PlaySoundData>(), new ReactiveEvent<StopSoundData>());
        var sounds = new SoundsPm(new() { soundsDisabled = _isDisabled, playSound = play, stopSound = stop, stopAllSounds = new ReactiveTrigger(), keyValueStorage = _storage });
        Assert.True(_isDisabled.Value && App.Sounds.Muted && !App.Storage.Preferences.Has("SOUNDS_DISABLED"));

        _isDisabled.Value = false;
        // The fallback is true, so this passes only if false was really saved.
        Assert.False(App.Sounds.Muted || _storage.Load("SOUNDS_DISABLED", true));

        var music = Clips.MenuMusic;
        play.Notify(new(music, false, default, isLoop: true, volume: 0.2f));
        // The music is already playing, so this second request neither starts it again nor changes
        // its volume; after the stop it starts at 0.7.
        play.Notify(new(music, false, default, isLoop: true, volume: 0.7f));
        // A one-shot is played at full volume, whatever volume is asked for: 1 is expected, not
        // 0.2.
        play.Notify(new(Clips.Coin, isOneShot: true, default, false, volume: 0.2f));
        stop.Notify(new(music, false));
        play.Notify(new(music, false, default, isLoop: true, volume: 0.7f));
        Assert.Equal([(music, 0.2f), (Clips.Coin, 1), (music, 0.7f)], App.Sounds.Played.Select(voice => (voice.Clip, voice.Volume)));

        sounds.Dispose();
        Assert.False(App.Sounds.IsPlaying(music));
    }

    [Fact]
    public void The_device_vibrates_only_for_those_who_like_it()
    {
        var call = new ReactiveEvent<HapticTypes>();
        var played = new List<int>();
        App.Device.Haptics.Played += played.Add;
        using var haptics = new HapticsPm(new() { callHaptic = call, hapticsDisabled = _isDisabled, keyValueStorage = _storage });

        call.Notify(HapticTypes.SOFT_IMPACT);
        call.Notify(HapticTypes.NONE);
        _isDisabled.Value = true;
        call.Notify(HapticTypes.SUCCESS);

        // SOFT_IMPACT arrives as 8 and NONE as -1, so NONE is passed on to the device too. SUCCESS
        // is missing because haptics were disabled before it.
        Assert.Equal([8, -1], played);
        Assert.True(_storage.Load("HAPTICS_DISABLED", false));
    }

    public void Dispose()
    {
        _storage.Dispose();
        _game.Dispose();
    }
}
