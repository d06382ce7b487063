using System.Runtime.InteropServices;

namespace Velkor.Engine.Sound;

/// <summary>Samples outside the collector's memory, which would hold on to a finished piece of music for minutes.</summary>
public sealed unsafe class Recording : IDisposable
{
    short* _samples;
    int _length;

    internal Recording(int frames)
    {
        _length = frames * 2;
        _samples = (short*)NativeMemory.Alloc((nuint)_length, sizeof(short));
    }

    /// <summary>The left and the right side in turn; empty once the recording is disposed.</summary>
    public Span<short> Samples => new(_samples, _length);

    public void Dispose()
    {
        NativeMemory.Free(_samples);
        _samples = null;
        _length = 0;
    }
}
