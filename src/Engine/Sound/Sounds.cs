using Velkor.Engine.Timing;

namespace Velkor.Engine.Sound;

/// <summary>Plays clips. Until a speaker is connected, they are only recorded in <see cref="Played"/>, for tests.</summary>
public sealed class Sounds(Clock clock) : IDisposable
{
    // Debounce: a clip that is requested several times within this time plays once, not louder.
    const double DebounceSeconds = 0.03;

    readonly Dictionary<Clip, Voice> _tracked = [];
    readonly Dictionary<Clip, double> _playedOnce = [];
    readonly List<Voice> _played = [];
    readonly Mixer _mixer = new();
    Speaker? _speaker;

    /// <summary>Muted by the player. Playing sounds continue silently.</summary>
    public bool IsMuted
    {
        get;
        set => _mixer.IsSilent = (field = value) || IsPaused;
    }

    /// <summary>Muted because the game is hidden, regardless of <see cref="IsMuted"/>.</summary>
    public bool IsPaused
    {
        get;
        set => _mixer.IsSilent = (field = value) || IsMuted;
    }

    /// <summary>The clips played so far, in order; empty once a speaker is connected.</summary>
    public IReadOnlyList<Voice> Played => _played;

    /// <summary>Enables audio output. The audio device is opened with the first sound.</summary>
    public void ConnectSpeaker()
    {
        _speaker ??= new Speaker(_mixer);
        _played.Clear();
    }

    /// <summary>Plays a clip to its end, in parallel with others. A higher speed also raises the pitch.</summary>
    public void PlayOnce(Clip clip, float volume = 1, float speed = 1)
    {
        if (_playedOnce.TryGetValue(clip, out var last) && clock.RealTime < last + DebounceSeconds) return;
        _playedOnce[clip] = clock.RealTime;
        Start(clip, loop: false, volume, speed);
    }

    /// <summary>
    /// Plays a clip that can be stopped; does nothing while it plays. Until it is stopped, later calls use the loop and volume of the first
    /// one.
    /// </summary>
    public void Play(Clip clip, bool loop = false, float volume = 1)
    {
        if (IsPlaying(clip)) return;
        if (_tracked.TryGetValue(clip, out var last)) (loop, volume) = (last.Loops, last.Volume);
        _tracked[clip] = Start(clip, loop, volume);
    }

    public bool IsPlaying(Clip clip) => _tracked.TryGetValue(clip, out var voice) && voice.IsPlaying(clock.RealTime);

    /// <summary>Fades a playing clip to another volume.</summary>
    public void SetVolume(Clip clip, float volume)
    {
        if (_tracked.TryGetValue(clip, out var voice)) voice.Volume = volume;
    }

    /// <summary>Changes the tempo of playing music, but not its pitch.</summary>
    public void SetTempo(Clip music, float tempo)
    {
        if (!_tracked.TryGetValue(music, out var voice)) return;
        voice.Tempo = tempo;
        if (_speaker is not null) _mixer.Prepare(voice);
    }

    public void Stop(Clip clip)
    {
        if (_tracked.Remove(clip, out var voice)) voice.Stop();
    }

    /// <summary>Stops the clips started with <see cref="Play"/>; those started with <see cref="PlayOnce"/> play to their end.</summary>
    public void StopAll()
    {
        foreach (var voice in _tracked.Values) voice.Stop();
        _tracked.Clear();
    }

    public void Dispose()
    {
        _speaker?.Dispose();
        _mixer.Dispose();
    }

    Voice Start(Clip clip, bool loop, float volume, float speed = 1)
    {
        var voice = new Voice(clip, loop, volume, speed, clock.RealTime);
        if (_speaker is null)
        {
            _played.Add(voice);
            return voice;
        }
        _mixer.Prepare(voice);
        _mixer.Add(voice);
        _speaker.Open();
        return voice;
    }
}
