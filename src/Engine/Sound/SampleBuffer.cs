using System.IO.MemoryMappedFiles;

namespace Velkor.Engine.Sound;

/// <summary>
/// Samples in unmanaged memory, which Dispose returns to the system at once. Music is so large that the garbage collector would keep its
/// memory for minutes, and malloc forever.
/// </summary>
public sealed unsafe class SampleBuffer<T> : IDisposable where T : unmanaged
{
    readonly MemoryMappedFile _memory;
    readonly MemoryMappedViewAccessor _view;
    readonly T* _first;
    readonly int _length;

    internal SampleBuffer(int length)
    {
        _length = length;
        _memory = MemoryMappedFile.CreateNew(null, Math.Max(1, (long)length * sizeof(T)));
        _view = _memory.CreateViewAccessor();
        byte* first = null;
        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref first);
        _first = (T*)first;
    }

    /// <summary>All zero at first; must not be used after <see cref="Dispose"/>.</summary>
    public Span<T> Samples => new(_first, _length);

    public void Dispose()
    {
        _view.SafeMemoryMappedViewHandle.ReleasePointer();
        _view.Dispose();
        _memory.Dispose();
    }
}
