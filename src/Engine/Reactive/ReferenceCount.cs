namespace Velkor.Engine.Reactive;

/// <summary>A reference-counted flag: set until the last holder has released it.</summary>
public sealed class ReferenceCount
{
    readonly ObservableValue<bool> _isHeld = new();
    int _count;

    public IReadOnlyObservableValue<bool> IsHeld => _isHeld;

    /// <summary>Acquires a reference; dispose the result to release it. Disposing it twice has no effect.</summary>
    public IDisposable Acquire() => new Reference(this);

    sealed class Reference : IDisposable
    {
        ReferenceCount? _owner;

        public Reference(ReferenceCount owner)
        {
            _owner = owner;
            owner._count++;
            owner._isHeld.Value = true;
        }

        public void Dispose()
        {
            if (_owner is not { } owner) return;
            _owner = null;
            owner._isHeld.Value = --owner._count > 0;
        }
    }
}
