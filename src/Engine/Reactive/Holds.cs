namespace Velkor.Engine.Reactive;

/// <summary>Something that several may want at once: it holds until the last one has let go.</summary>
public sealed class Holds
{
    readonly ObservableValue<bool> _isHeld = new();
    int _count;

    public ReadOnlyObservableValue<bool> IsHeld => _isHeld;

    /// <summary>Holds until what it returns is disposed; more than once changes nothing.</summary>
    public IDisposable Take() => new Hold(this);

    sealed class Hold : IDisposable
    {
        Holds? _holds;

        public Hold(Holds holds)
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
