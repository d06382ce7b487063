using System.Runtime.InteropServices;

namespace Velkor.Engine.Sound;

/// <summary>One side of a sound while it is rendered. It is large, so its memory is given back at once.</summary>
sealed unsafe class Track(int length) : IDisposable
{
    readonly float* _samples = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    public Span<float> Samples => new(_samples, length);

    public void Dispose() => NativeMemory.Free(_samples);
}
