using Velkor.Engine.Timing;

namespace Velkor.Engine.Sound;

/// <summary>Plays clips. Until a speaker is connected they are only noted in <see cref="Played"/>, for tests.</summary>
public sealed class Sounds(Clock clock) : IDisposable
{
    // Several causes at one moment make one sound, not a louder one.
    const double SameMoment = 0.03;

    readonly Dictionary<Clip, Voice> _tracked = [];
    readonly Dictionary<Clip, double> _playedOnce = [];
    readonly List<Voice> _played = [];
    readonly Mixer _mixer = new();
    Speaker? _speaker;

    /// <summary>The player wants no sound. What plays goes on unheard.</summary>
    public bool Muted
    {
        get;
        set => _mixer.Silent = (field = value) || Paused;
    }

    /// <summary>The program is out of sight and keeps quiet, whatever the player wants.</summary>
    public bool Paused
    {
        get;
        set => _mixer.Silent = (field = value) || Muted;
    }

    /// <summary>What was played so far, in order; empty once a speaker is connected.</summary>
    public IReadOnlyList<Voice> Played => _played;

    /// <summary>From now on sounds are heard. The audio device is opened with the first of them.</summary>
    public void ConnectSpeaker()
    {
        _speaker ??= new Speaker(_mixer);
        _played.Clear();
    }

    /// <summary>Plays a clip to its end, beside whatever else plays; faster is higher, too.</summary>
    public void PlayOnce(Clip clip, float volume = 1, float speed = 1)
    {
        if (_playedOnce.TryGetValue(clip, out var last) && clock.RealTime < last + SameMoment) return;
        _playedOnce[clip] = clock.RealTime;
        Start(clip, loop: false, volume, speed);
    }

    /// <summary>
    /// Plays a clip that can be stopped, unless it plays already. Until it is stopped,
    /// later calls play it as the first one asked for.
    /// </summary>
    public void Play(Clip clip, bool loop = false, float volume = 1)
    {
        if (IsPlaying(clip)) return;
        if (_tracked.TryGetValue(clip, out var last)) (loop, volume) = (last.Loop, last.Volume);
        _tracked[clip] = Start(clip, loop, volume);
    }

    public bool IsPlaying(Clip clip) => _tracked.TryGetValue(clip, out var voice) && voice.IsPlaying(clock.RealTime);

    /// <summary>Lets a clip that plays grow louder or softer.</summary>
    public void SetVolume(Clip clip, float volume)
    {
        if (_tracked.TryGetValue(clip, out var voice)) voice.Volume = volume;
    }

    /// <summary>Lets music go on faster or slower, in the same key.</summary>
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

    /// <summary>Stops all that <see cref="Play"/> started; what was played once ends by itself.</summary>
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
