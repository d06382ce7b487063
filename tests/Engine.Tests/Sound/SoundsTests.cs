/*
 * Checks which requests to play a clip start a new voice, and that stopped music can be collected.
 * Time comes from a ManualTime behind the Clock, so a test decides when a clip has finished. Each
 * request uses its own volume, by which the Played string shows the voices that were started, in
 * order.
 */
using System.Runtime.CompilerServices;
using SDL;
using Velkor.Engine.Sound;
using Velkor.Engine.Timing;

namespace Engine.Tests.Sound;

public class SoundsTests
{
    readonly ManualTime _time = new();
    readonly Sounds _sounds;
    /// <summary>
    /// Sounds for 1.5 seconds and fades for another 0.5, so it counts as playing for 2 seconds.
    /// </summary>
    readonly Clip _clip = new("clip", "sine\nrelease 0.5\nnotes A4:1.5");

    public SoundsTests() => _sounds = new(new Clock(_time));

    /// <summary>
    /// Stopped and finished voices stay in this list, so it is a history and not the current state.
    /// </summary>
    string Played => string.Join(" ", _sounds.Played.Select(voice => $"{voice.Volume}{(voice.Loops ? " loop" : "")}"));

    [Fact]
    public void Play_ignores_a_clip_that_is_already_playing()
    {
        _sounds.Play(_clip, loop: true, volume: 0.2f);
        _time.Advance(100);
        _sounds.Play(_clip, volume: 0.3f);
        _sounds.PlayOnce(_clip, volume: 0.4f);
        Assert.Equal("0.2 loop 0.4", Played);

        // Stopping ends the loop for Play as well, so the next request is no longer ignored.
        _sounds.Stop(_clip);
        _sounds.Play(_clip, volume: 0.5f);
        _sounds.StopAll();
        Assert.False(_sounds.IsPlaying(_clip));
        _sounds.Play(_clip, volume: 0.6f);
        Assert.Equal("0.2 loop 0.4 0.5 0.6", Played);
    }

    [Fact]
    public void A_clip_requested_twice_within_a_moment_plays_once()
    {
        _sounds.PlayOnce(_clip, volume: 0.2f);
        _time.Advance(0.02);
        _sounds.PlayOnce(_clip, volume: 0.3f);
        // The third request comes 0.04 seconds after the first but only 0.02 after the ignored
        // one, so an ignored request must not extend the wait.
        _time.Advance(0.02);
        _sounds.PlayOnce(_clip, volume: 0.4f);
        Assert.Equal("0.2 0.4", Played);
    }

    [Fact]
    public void Play_repeats_a_finished_clip_with_its_first_volume()
    {
        _sounds.Play(_clip, volume: 0.2f);
        _time.Advance(1.9);
        _sounds.Play(_clip, volume: 0.3f);
        Assert.Equal("0.2", Played);

        // Now 2.1 seconds have passed and the clip is over. It starts again, but with 0.2 instead
        // of the requested 0.3.
        _time.Advance(0.2);
        _sounds.Play(_clip, volume: 0.3f);
        Assert.Equal("0.2 0.2", Played);
    }

    [Fact]
    public void Stopped_music_is_freed_from_memory_even_without_an_audio_device()
    {
        // Has to be set before ConnectSpeaker, so that the search for a device finds no driver.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none");
        _sounds.ConnectSpeaker();
        var music = PlayMusic();
        _sounds.StopAll();

        // The audio device is searched for in the background.
        for (var triesLeft = 500; triesLeft > 0 && music.IsAlive; triesLeft--)
        {
            // Time and new requests keep the sounds working while the test waits, for about 5
            // seconds at most.
            _time.Advance(1);
            _sounds.PlayOnce(_clip);
            Thread.Sleep(10);
            GC.Collect();
        }

        Assert.False(music.IsAlive);
    }

    // A separate method, because references stay alive until the method that used them ends.
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference PlayMusic()
    {
        var music = new Clip("music", "loop\nsine\nrelease 0.5\nnotes A4:1");
        _sounds.Play(music, loop: true);
        return new(music);
    }
}
