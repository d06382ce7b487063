namespace Velkor.Engine.Reactive;

/// <summary>A reference-counted flag: set until the last holder has released it.</summary>
public sealed class ReferenceCount
{
    readonly ObservableValue<bool> _isHeld = new();
    int _count;

    public ReadOnlyObservableValue<bool> IsHeld => _isHeld;

    /// <summary>Acquires a reference; dispose the result to release it. Disposing it twice has no effect.</summary>
    public IDisposable Acquire() => new Hold(this);

    sealed class Hold : IDisposable
    {
        ReferenceCount? _holds;

        public Hold(ReferenceCount holds)
        {
            _holds = holds;
            holds._count++;
            holds._isHeld.Value = true;
        }

        public void Dispose()
        {
            if (_holds is not { } holds) return;
            _holds = null;
            holds._isHeld.Value = --holds._count > 0;
        }
    }
}
