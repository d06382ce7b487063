using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Sound;

/// <summary>The audio output device. Without one, sounds are silent, but nothing fails.</summary>
sealed unsafe class Speaker : IDisposable
{
    // Limits the latency between a press and its sound to 12 ms.
    const int BufferFrames = 512;

    const long RetryMilliseconds = 30_000;

    readonly Mixer _mixer;
    readonly GCHandle _handle;
    SDL_AudioStream* _stream;
    Task _opening = Task.CompletedTask;
    long _retryAt;

    public Speaker(Mixer mixer)
    {
        _mixer = mixer;
        _handle = GCHandle.Alloc(mixer);
    }

    /// <summary>Opens the device in the background, because that can take long, unless it is already open.</summary>
    public void Open()
    {
        if (!_opening.IsCompleted || _stream != null && HasDevices()) return;
        if (Environment.TickCount64 < _retryAt) _mixer.RemoveAllButMusic();
        else _opening = Task.Run(OpenDevice);
    }

    public void Dispose()
    {
        _opening.Wait();
        Close();
        _handle.Free();
    }

    /// <summary>
    /// False after the system's sound server has ended. The audio subsystem must then be initialized again to find the next server.
    /// </summary>
    static bool HasDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    void Close()
    {
        if (_stream == null) return;
        SDL_DestroyAudioStream(_stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _stream = null;
    }

    void OpenDevice()
    {
        Close();
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Synth.Rate };
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{BufferFrames}");
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(_handle));
            if (stream != null && SDL_ResumeAudioStreamDevice(stream))
            {
                _stream = stream;
                return;
            }
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        if (_retryAt == 0) Log.Warning($"No sound: {SDL_GetError()}");
        _retryAt = Environment.TickCount64 + RetryMilliseconds;
        _mixer.RemoveAllButMusic();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint mixer, SDL_AudioStream* stream, int wanted, int total)
    {
        // Provides exactly the requested samples: a surplus in the stream would delay all later sounds.
        Span<float> buffer = stackalloc float[2 * BufferFrames];
        for (var remaining = wanted / sizeof(float); remaining > 0; remaining -= buffer.Length)
        {
            if (remaining < buffer.Length) buffer = buffer[..remaining];
            ((Mixer)GCHandle.FromIntPtr(mixer).Target!).Mix(buffer);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(stream, (nint)samples, buffer.Length * sizeof(float));
        }
    }
}
